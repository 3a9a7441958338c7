using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Wordtug.Tests;

/// <summary>Keeps state out of static members, where it would outlive a restart and leak from test to test.</summary>
public sealed class StaticsTests
{
    /// <summary>Members, as "Type.member", that keep only what would be worked out the same again.</summary>
    private static readonly string[] caches = [];

    /// <summary>Types that a static field may hold although they have fields that change.</summary>
    private static readonly string[] harmlessTypes =
        ["Regex", "CultureInfo", "Type", "SearchValues", "JsonSerializerOptions"];

    [Test]
    public void No_static_member_holds_state()
    {
        var mutable = new[] { Sources.Game, Sources.Services }
            .SelectMany(project => project.GetSymbolsWithName(_ => true, SymbolFilter.Type).OfType<INamedTypeSymbol>())
            .SelectMany(type => type.GetMembers())
            .Where(member => member.IsStatic && HoldsState(member))
            .Select(member => (member as IFieldSymbol)?.AssociatedSymbol ?? member)
            .ToLookup(member => $"{member.ContainingType.Name}.{member.Name}", member => member.Locations[0]);

        string[] faults =
        [
            .. mutable.Where(member => !caches.Contains(member.Key))
                .Select(member => $"{member.First().SourceTree?.FilePath}: {member.Key} is static and can change."),
            .. caches.Where(cache => !mutable.Contains(cache)).Select(cache => $"The cache {cache} is gone."),
        ];
        if (faults is not [])
            Assert.Fail("State belongs to an object that ends with the stage; a table is declared read-only:\n"
                + string.Join('\n', faults.Order()));
    }

    private static bool HoldsState(ISymbol member) => member switch
    {
        IEventSymbol { AddMethod.IsImplicitlyDeclared: true } => true,
        IFieldSymbol { Type: IArrayTypeSymbol array, IsReadOnly: true } table when IsWrittenOut(table) =>
            CanChange(array.ElementType, []),
        IFieldSymbol { IsConst: false } field => !field.IsReadOnly || CanChange(field.Type, []),
        _ => false,
    };

    // An array whose elements stand in the code is a table; one that starts empty is there to be written to.
    private static bool IsWrittenOut(IFieldSymbol field) =>
        (field.AssociatedSymbol ?? field).DeclaringSyntaxReferences.Any(declaration =>
            declaration.GetSyntax().ChildNodes().OfType<EqualsValueClauseSyntax>()
                .Any(start => start.Value is CollectionExpressionSyntax or InitializerExpressionSyntax));

    private static bool CanChange(ITypeSymbol type, List<ITypeSymbol> seen)
    {
        if (seen.Contains(type, SymbolEqualityComparer.Default) || harmlessTypes.Contains(type.Name)) return false;
        seen.Add(type);
        if (type is not INamedTypeSymbol named) return type is IArrayTypeSymbol;
        if (type.SpecialType == SpecialType.System_String || type.TypeKind == TypeKind.Delegate) return false;
        if (type.Name.StartsWith("IReadOnly") || type.Name.StartsWith("Immutable") || type.Name.StartsWith("Frozen"))
            return named.TypeArguments.Any(element => CanChange(element, seen));

        // A struct's own fields cannot be set through a read-only field.
        return type.TypeKind == TypeKind.Interface
            || (type.BaseType is { } parent && CanChange(parent, seen))
            || type.GetMembers().OfType<IFieldSymbol>().Any(field => !field.IsStatic
                && ((!field.IsReadOnly && type.IsReferenceType) || CanChange(field.Type, seen)));
    }
}
