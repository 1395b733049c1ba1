using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Lampway.Tests;

/// <summary>Treats the folders of <c>src/Game</c> as floors of a house: code may use only its own floor and those below.</summary>
public class FloorsTest
{
    /// <summary>The folders from the lowest floor to the highest.</summary>
    static readonly string[] Floors = ["Core", "Player", "Menus", "Battle", "Screens", "Start"];

    /// <summary>Code with a mistake that the test must find. Otherwise it would find no others either.</summary>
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
        Assert.That(upwards.Remove($"{Path.Combine("Core", "Planted.cs")}(1): EventManager.OnStartGame()"), "The test should find the mistake in Planted.cs");
        Assert.That(string.Join('\n', upwards), Is.Empty, "These lines use code on a higher floor. Move that code down, or these lines up");
    }

    static SyntaxTree Parse(string path, string code) => CSharpSyntaxTree.ParseText(code, path: path);

    static IEnumerable<string> Upwards(SemanticModel file) =>
        from code in file.SyntaxTree.GetRoot().DescendantNodes()
        where code is ExpressionSyntax or AttributeSyntax or ConstructorInitializerSyntax
        let meant = file.GetSymbolInfo(code)
        let used = meant.Symbol ?? meant.CandidateSymbols.FirstOrDefault()
        where used != null && FloorOf(used) > FloorOf(file.SyntaxTree)
        select $"{Path.GetRelativePath(House, file.SyntaxTree.FilePath)}({code.GetLocation().GetLineSpan().StartLinePosition.Line + 1}): {used.ToDisplayString(SymbolDisplayFormat.CSharpShortErrorMessageFormat)}";

    /// <summary>Returns the floor of a type or member. A partial class belongs to the lowest floor that has a part of it, a member to where it is written.</summary>
    static int FloorOf(ISymbol used)
    {
        var written = (used as IMethodSymbol)?.ReducedFrom ?? used.OriginalDefinition;
        return written switch
        {
            INamespaceSymbol => -1,
            { DeclaringSyntaxReferences: [_, ..] places } => places.Min(it => FloorOf(it.SyntaxTree)),
            { ContainingType: { } type } => FloorOf(type),   // a member that the compiler generated
            _ => -1,
        };
    }

    /// <summary>Returns the floor of a file. Folders that are no floors count as above all.</summary>
    static int FloorOf(SyntaxTree file) =>
        Array.IndexOf(Floors, Path.GetRelativePath(House, file.FilePath).Split(Path.DirectorySeparatorChar)[0]) is >= 0 and var floor ? floor : Floors.Length;
}
