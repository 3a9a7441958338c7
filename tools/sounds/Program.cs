using System.Threading.Tasks;
using Wordtug.Sounds;

// Makes every sound of the game out of nothing but this program, or only those that are named.
var recipes = Effects.All.Concat(Tunes.All).Concat(Places.All)
    .Where(recipe => args.Length == 0 || args.Contains(recipe.Key)).ToList();
var report = new SortedDictionary<string, string>(StringComparer.Ordinal);

Parallel.ForEach(recipes, recipe =>
{
    for (var take = 1; take <= recipe.Value.Takes; take++)
    {
        var name = take == 1 ? recipe.Key : $"{recipe.Key}-{take}";
        Dice.Seed(name);
        var line = Studio.Write(name + ".ogg", recipe.Value.Kind, recipe.Value.Play(take));
        lock (report) report[name] = line;
    }
});

foreach (var (name, line) in report) Console.WriteLine($"{name,-24}{line}");
