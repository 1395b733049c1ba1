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

        var upwards = files.AsParallel().SelectMany(file => Upwards(game.GetSemanticModel(file))).Distinct().Order().ToList();
        Assert.That(upwards.Remove($"{Path.Combine("Core", "Planted.cs")}(1): EventManager.OnStartGame()"), "The planted one is found");
        Assert.That(string.Join('\n', upwards), Is.Empty, "Move what is used down, or what uses it up");
    }

    static SyntaxTree Parse(string path, string code) => CSharpSyntaxTree.ParseText(code, path: path);

    static IEnumerable<string> Upwards(SemanticModel file) =>
        from code in file.SyntaxTree.GetRoot().DescendantNodes()
        where code is ExpressionSyntax or AttributeSyntax or ConstructorInitializerSyntax
        let meant = file.GetSymbolInfo(code)
        let used = meant.Symbol ?? meant.CandidateSymbols.FirstOrDefault()
        where used != null && FloorOf(used) > FloorOf(file.SyntaxTree)
        select $"{Path.GetRelativePath(House, file.SyntaxTree.FilePath)}({code.GetLocation().GetLineSpan().StartLinePosition.Line + 1}): {used.ToDisplayString(SymbolDisplayFormat.CSharpShortErrorMessageFormat)}";

    /// <summary>A class may have a part on each floor that it concerns, and is at home on the lowest. Its members are where they are written.</summary>
    static int FloorOf(ISymbol used)
    {
        var written = (used as IMethodSymbol)?.ReducedFrom ?? used.OriginalDefinition;
        return written switch
        {
            INamespaceSymbol => -1,
            { DeclaringSyntaxReferences: [_, ..] places } => places.Min(it => FloorOf(it.SyntaxTree)),
            { ContainingType: { } type } => FloorOf(type),   // the compiler wrote it
            _ => -1,
        };
    }

    /// <summary>A folder that is no floor lies above them all.</summary>
    static int FloorOf(SyntaxTree file) =>
        Array.IndexOf(Floors, Path.GetRelativePath(House, file.FilePath).Split(Path.DirectorySeparatorChar)[0]) is >= 0 and var floor ? floor : Floors.Length;
}
