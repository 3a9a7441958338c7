using Trelvane;

namespace Wordtug.Screens;

/// <summary>Materials and images that many windows take and give back.</summary>
public sealed class ObjectPools : FrameBehaviour
{
    public MaterialObjectPool morphMaterialPool = null!, greyScaleMaterialPool = null!;
    public ImagesPool imagesPool = null!;

    /// <summary>The pools that were created last.</summary>
    public static ObjectPools? instance => Seat<ObjectPools>.Taken;

    protected override void OnCreated() => Seat<ObjectPools>.Taken = this;

    /// <summary>Copies of one material, each with inputs of its own.</summary>
    public sealed class MaterialObjectPool : BaseObjectPool<Material>
    {
        public Material materialSample = null!;

        protected override Material CreateElement() => materialSample.Copy();

        protected override void DestroyElement(Material element) { }   // it holds nothing that has to be freed
    }

    /// <summary>
    /// A pool of copies of one item with an image. Returned ones wait, inactive, under the warehouse item.
    /// </summary>
    public sealed class ImagesPool : BaseObjectPool<Image>
    {
        public SceneItem imageSample = null!, imagesWarehouse = null!;

        protected override Image CreateElement() => Blueprints.Clone(imageSample).Get<Image>()
            ?? throw new InvalidOperationException($"'{imageSample.Name}' has no Image to copy.");

        protected override void DestroyElement(Image element) => element.Item.Destroy();

        protected override void OnObjectReturned(Image element)
        {
            base.OnObjectReturned(element);
            if (!element.IsAlive()) return;
            element.Item.SetParent(imagesWarehouse);
            element.Item.IsActive = false;
        }
    }
}
