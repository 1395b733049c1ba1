namespace Runtime;

/// <summary>How to set the members of a component or record as a file describes it. Found out once, and shared by all worlds.</summary>
sealed class ClassPlan
{
    public ClassPlan(RecordPlan plan, Type type)
    {
        List<ContentException> mistakes = [];
        List<(Outlet, MarkupValue)> handlers = [];
        var members = TemplateMember.Of(type);
        var outlets = type.IsAssignableTo(typeof(Component)) ? Outlet.Of(type) : Outlet.None;
        foreach (var (name, value) in plan.Values)
        {
            if (outlets.TryGetValue(name, out var outlet))
                handlers.AddRange(value.Words().Select(call => (outlet, call)));
            else if (!(name == "is" && plan.Class == null))
                Check(name, value.AttributeLine);
        }
        foreach (var (name, records) in plan.Records)
            Check(name, records[0].Line);
        Members = [.. members.Select(member => MemberPlan.For(member, plan)).OfType<MemberPlan>()];
        Handlers = [.. handlers];
        Mistakes = [.. mistakes];

        void Check(string name, MarkupLine line)
        {
            if (!Array.Exists(members, member => member.Name == name))
                mistakes.Add(line.Mistake($"{type.Name} has no '{name}'{Spelling.Hint(name, members.Select(it => it.Name).Concat(outlets.Keys))}"));
        }
    }

    /// <summary>The members to set: those that the file mentions, those named like an object in it, and those that mustn't stay empty.</summary>
    public MemberPlan[] Members { get; }

    /// <summary>The methods to connect to events and signals.</summary>
    public (Outlet Outlet, MarkupValue Call)[] Handlers { get; }

    /// <summary>A mistake for each name that the file sets, but that the class doesn't have.</summary>
    public ContentException[] Mistakes { get; }
}

/// <summary>Where a member gets its value: from an attribute, child elements, objects with its name, or a component beside it.</summary>
/// <param name="line">The line that is named if something is wrong with the member.</param>
sealed class MemberPlan(TemplateMember member, MarkupLine line)
{
    public TemplateMember Member => member;
    public MarkupLine Line => line;
    public MarkupValue[]? Words { get; private init; }
    public List<RecordPlan>? Records { get; private init; }
    public List<ObjectPlan>? Namesakes { get; private init; }

    /// <summary>The values read from the member's text. Null until a world has read them, and always for objects: each world has its own.</summary>
    public List<object>? Literals { get; set; }

    /// <summary>Finds out where a member gets its value. Null if it needn't be set.</summary>
    public static MemberPlan? For(TemplateMember member, RecordPlan plan)
    {
        if (plan.Values.TryGetValue(member.Name, out var value))
            return new MemberPlan(member, value.Line) { Words = member.IsList ? [.. value.Words()] : [value] };
        if (plan.Records.TryGetValue(member.Name, out var records))
            return new MemberPlan(member, records[0].Line) { Records = records };

        var namesakes = member.Written == WrittenAs.Reference ? plan.Homes.Select(home => home.FindInFile(member.Name)).FirstOrDefault(it => it.Count > 0) : null;
        return namesakes != null || member.IsRequired ? new MemberPlan(member, plan.Line) { Namesakes = namesakes } : null;
    }
}
