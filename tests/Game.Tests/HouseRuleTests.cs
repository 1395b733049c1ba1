using System.Reflection;
using System.Runtime.CompilerServices;

namespace Lampway.Tests;

public class HouseRuleTests
{
    static readonly Assembly[] Blind = [typeof(World).Assembly, typeof(Startup).Assembly];

    [Test]
    public void Nothing_that_changes_lives_outside_a_world()
    {
        var mutable = Blind.SelectMany(assembly => assembly.GetTypes())
            .Where(type => !IsGenerated(type))
            .SelectMany(type => type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            .Where(field => !field.IsLiteral && (!field.IsInitOnly || HoldsPlayState(field.FieldType)))
            .Select(field => $"{field.DeclaringType!.Name}.{field.Name}");

        Assert.That(mutable, Is.EqualTo(["World._current"]), "Keep state in a PerWorld<T>");
    }

    [Test]
    public void The_game_and_its_runtime_know_no_window()
    {
        var libraries = Blind.SelectMany(assembly => assembly.GetReferencedAssemblies()).Select(library => library.Name);

        Assert.That(libraries, Has.None.Match("MonoGame|SkiaSharp|NVorbis"));
    }

    static bool IsGenerated(Type? type) => type != null && (type.IsDefined(typeof(CompilerGeneratedAttribute)) || IsGenerated(type.DeclaringType));

    /// <summary>Being readonly doesn't make these unchanging.</summary>
    static bool HoldsPlayState(Type type) =>
        type == typeof(Signal) || type == typeof(Node) || type == typeof(Random) || type.IsAssignableTo(typeof(Component))
        || (type.IsGenericType && new[] { typeof(Signal<>), typeof(List<>), typeof(Queue<>), typeof(Stack<>) }.Contains(type.GetGenericTypeDefinition()));
}
