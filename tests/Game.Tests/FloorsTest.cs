using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Lampway.Tests;

/// <summary><c>src/Game</c> is a house: what lies on a floor uses only that one and those below it.</summary>
public class FloorsTest
{
    /// <summary>From the ground up.</summary>
    static readonly string[] Floors = ["Core", "Player", "Menus", "Battle", "Screens", "Start"];

    /// <summary>If this isn't found, no other mistake would be.</summary>
    const string Planted = "namespace Lampway; class Planted { void Look() => EventManager.OnStartGame(); }";

    static readonly string Root = Path.GetFullPath(Path.Combine(Startup.Files.OnDisk("")!, ".."));
    static readonly string House = Path.Combine(Root, "src", "Game");

    [Test]
    public void A_floor_uses_only_those_below_it()
    {
        string[] sources = [.. Directory.EnumerateFiles(House, "*.cs", SearchOption.AllDirectories), Path.Combine(Root, "build", "obj", "Game", "release", "Game.GlobalUsings.g.cs")];
        SyntaxTree[] files = [.. sources.AsParallel().Select(path => Parse(path, File.ReadAllText(path))), Parse(Path.Combine(House, "Core", "Planted.cs"), Planted)];
        var libraries = ((string)AppContext.GetData("TRUSTED_PLATFORM_ASSEMBLIES")!).Split(Path.PathSeparator).Where(path => path != typeof(Startup).Assembly.Location);
        var game = CSharpCompilation.Create("Game", files, libraries.Select(path => MetadataReference.CreateFromFile(path)), new(OutputKind.DynamicallyLinkedLibrary));

        var floorsOfNames = game.GetSymbolsWithName(_ => true, SymbolFilter.TypeAndMember).ToLookup(it => it.Name, FloorOf);
        var upwards = files.AsParallel().SelectMany(file => Upwards(game.GetSemanticModel(file), floorsOfNames));

        Assert.That(upwards.Distinct(), Is.EquivalentTo([$"{Path.Combine("Core", "Planted.cs")}(1): OnStartGame"]), "Move what is used down, or what uses it up");
    }

    static SyntaxTree Parse(string path, string code) => CSharpSyntaxTree.ParseText(code, path: path);

    /// <summary>It takes long to find out what a name stands for, so only those are asked that something upstairs bears, too.</summary>
    static IEnumerable<string> Upwards(SemanticModel file, ILookup<string, int> floorsOfNames) =>
        from name in file.SyntaxTree.GetRoot().DescendantNodes().OfType<SimpleNameSyntax>()
        let floor = FloorOf(file.SyntaxTree)
        where floorsOfNames[name.Identifier.Text].Any(it => it > floor)
        let meant = file.GetSymbolInfo(name)
        where (meant.Symbol ?? meant.CandidateSymbols.FirstOrDefault()) is { } used && FloorOf(used) > floor
        select $"{Path.GetRelativePath(House, file.SyntaxTree.FilePath)}({name.GetLocation().GetLineSpan().StartLinePosition.Line + 1}): {name}";

    /// <summary>A class may have a part on each floor that it concerns, and is at home on the lowest. Its members are where they are written.</summary>
    static int FloorOf(ISymbol used)
    {
        var written = (used as IMethodSymbol)?.ReducedFrom ?? used.OriginalDefinition;
        return written is INamespaceSymbol ? -1 : written.DeclaringSyntaxReferences.Select(it => FloorOf(it.SyntaxTree)).DefaultIfEmpty(-1).Min();
    }

    static int FloorOf(SyntaxTree file) => Array.IndexOf(Floors, Path.GetRelativePath(House, file.FilePath).Split(Path.DirectorySeparatorChar)[0]);
}
