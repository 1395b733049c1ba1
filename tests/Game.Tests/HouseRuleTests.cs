using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Lampway.Tests;

public class HouseRuleTests
{
    static readonly Assembly[] Blind = [typeof(World).Assembly, typeof(Startup).Assembly];

    /// <summary>Static fields that may change, because they only cache what classes look like: the same for all worlds, and safe on any thread.</summary>
    static readonly string[] Reflected = ["Outlet.All", "TemplateMember.All", "ComponentClass.All", "Copier.RecordCopiers", "Operation.All", "Settable.All"];

    [Test]
    public void Nothing_that_changes_lives_outside_a_world()
    {
        var mutable = Blind.SelectMany(assembly => assembly.GetTypes())
            .Where(type => !IsGenerated(type))
            .SelectMany(type => type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            .Where(field => !field.IsLiteral && (!field.IsInitOnly || HoldsPlayState(field.FieldType)))
            .Select(field => $"{field.DeclaringType!.Name}.{field.Name}");

        Assert.That(mutable, Is.EquivalentTo([.. Reflected, "World._current"]), "Keep state in a PerWorld<T>, and what never changes in an ImmutableArray or behind a read-only interface");
    }

    [Test]
    public void The_game_and_its_runtime_know_no_window()
    {
        var libraries = Blind.SelectMany(assembly => assembly.GetReferencedAssemblies()).Select(library => library.Name);

        Assert.That(libraries, Has.None.Match("MonoGame|SkiaSharp|NVorbis"));
    }

    static bool IsGenerated(Type? type) => type != null && (type.IsDefined(typeof(CompilerGeneratedAttribute)) || IsGenerated(type.DeclaringType));

    /// <summary>True for types whose content can change even if the field is readonly.</summary>
    static bool HoldsPlayState(Type type) =>
        type == typeof(Signal) || type == typeof(Node) || type == typeof(Random) || type.IsAssignableTo(typeof(Component)) || type.IsArray
        || (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(Signal<>))
        || (type.IsAssignableTo(typeof(IEnumerable)) && Array.Exists(type.GetMethods(), method => IsWriting(method) && method.ReturnType != type));

    /// <summary>True for names of methods that change a collection. Immutable collections have them too, but there they return a new one.</summary>
    static bool IsWriting(MethodInfo method) => method.Name is "Add" or "Enqueue" or "Push" or "AddLast" or "set_Item";
}
