/*
 * Turns the text that a file gives for an event into a HandlerWire. Find splits off a value in
 * brackets, then climbs from the raiser through its parents until a component has a method with
 * that name. WithConstant or WithoutConstant then picks the overload and its argument, and a
 * search without success ends in a mistake with a spelling hint.
 */
using System.Reflection;

namespace Runtime;

/// <summary>Finds the method that a file names for an event, on the event's object or above it, and the value to call it with.</summary>
/// <param name="call">The text in the file, like <c>OnClickClose</c> or <c>OnClickTab(2)</c>.</param>
sealed class HandlerSearch(MarkupValue call, Outlet outlet, ObjectPlan raiser, TemplateReferences references)
{
    readonly string _name = call.Text.Split('(')[0];

    /// <summary>The method and its value. Null if another mistake makes them impossible to find.</summary>
    public HandlerWire? Find()
    {
        var constant = InBrackets();
        for (var plan = raiser; plan != null; plan = plan.Parent)
        {
            foreach (var component in references.NodeOf(plan).ComponentSpan)
            {
                // The nearest component with the name decides, even if none of its overloads fits:
                // the search doesn't go on to others.
                if (Operation.Of(component.GetType(), _name) is { Length: > 0 } methods)
                    return constant == null ? WithoutConstant(component, methods) : WithConstant(component, methods, constant);
            }
            // The method could be on a component that is missing here, so neither a mistake nor a
            // match further up would be certain.
            if (plan.MayLackComponents)
                return null;
        }
        throw call.Mistake($"no {_name}() on '{raiser.Name}' or above it{Spelling.Hint(_name, NamesFrom(references.NodeOf(raiser)))}");
    }

    MarkupValue? InBrackets()
    {
        if (call.Text == _name || call.Text == _name + "()")
            return null;
        // In OnClickTab(2) the name has 10 letters, so the slice from index 11 up to the last
        // bracket is 2.
        return call.Text.EndsWith(')') ? call.Slice((_name.Length + 1)..^1) : throw call.IsNo("call like OnClickTab(2)");
    }

    HandlerWire? WithConstant(Component target, Operation[] methods, MarkupValue constant)
    {
        var method = Array.Find(methods, it => it.Takes != null) ?? throw call.Mistake($"{_name}() takes no value");
        var read = references.Read(constant, TemplateMember.WithoutNull(method.Takes!), several: false);
        return read is [var argument] ? new HandlerWire(outlet, method, target, argument) : null;
    }

    HandlerWire WithoutConstant(Component target, Operation[] methods)
    {
        // An overload for the event's own value comes first. The null argument makes HandlerWire
        // pass on what the event carries.
        if (Array.Find(methods, it => it.Takes?.IsAssignableFrom(outlet.Carries) == true) is { } taker)
            return new HandlerWire(outlet, taker, target, argument: null);

        foreach (var method in methods)
        {
            if (method.Takes == null)
                return new HandlerWire(outlet, method, target, argument: null);
            if (TemplateReferences.AsType(references.NodeOf(raiser), method.Takes) is { } argument)
                return new HandlerWire(outlet, method, target, argument);
        }

        // Not null, because a method without a parameter would have returned in the loop, and Find
        // hands over at least one method.
        var takes = methods[0].Takes!;
        throw call.Mistake(TemplateMember.HowWritten(takes) == WrittenAs.Reference
            ? $"'{raiser.Name}' has no {takes.Name} for {_name}()"
            : $"{_name}() needs a value in its brackets");
    }

    static IEnumerable<string> NamesFrom(Node? node) => node == null ? []
        : node.ComponentSpan.ToArray().SelectMany(it => it.GetType().GetMethods(BindingFlags.Public | BindingFlags.Instance))
            .Where(Operation.CanBe).Select(method => method.Name).Concat(NamesFrom(node.Parent));
}
