/*
 * Builds a TemplatePlan by walking a file's markup depth first and copying in each part file where
 * it is used. PlanObject first plans the part that an element names onto the same ObjectPlan and
 * then lays the element over it, so the outermost use wins. A FileUse travels along and tells
 * which plan is the root of the current file and which values it was handed. Mistakes from all
 * steps collect in the one plan that the instance holds, so an instance serves a single call of
 * Plan.
 */
namespace Runtime;

/// <summary>Makes the plan of a file: copies in the files that it uses, hands them values, and applies the file's changes to them.</summary>
sealed class TemplatePlanner(ContentFiles files)
{
    const string Empty = "object", Change = "at", NamedComponent = "component";

    readonly TemplateIndex _index = TemplateIndex.Of(files);
    readonly ClassIndex _classes = ClassIndex.Of(files);
    readonly TemplatePlan _plan = new();

    public TemplatePlan Plan(string path)
    {
        var file = TemplateFile.Of(files, path);
        _plan.Mistakes.AddRange(file.Mistakes);
        if (file.Root is not { } root)
            return _plan;

        var use = new FileUse(file, TemplateIndex.IsData(path) ? null : new ObjectPlan(null), usedAt: null, handed: []);
        // Planned by itself, a file is handed nothing, so one that needs a value stops here with
        // its mistakes and an empty plan.
        if (!IsHandedAll(file, [], use.LineOf(root)))
            return _plan;

        if (root.NamesClass != (use.Root == null))
            Note(use.LineOf(root), root.NamesClass ? "only files below data/ begin with a class" : "files below data/ begin with a class");
        else if (use.Root == null)
            _plan.Data = PlanData(root, use);
        else
            PlanFile(use, _plan.Root = use.Root);
        return _plan;
    }

    RecordPlan? PlanData(Markup root, FileUse use)
    {
        var line = use.LineOf(root);
        return FindClass(root.Name, typeof(object), line) is { } type ? Write(new RecordPlan(line), type, root, use.ValuesOf(root), use) : null;
    }

    void PlanFile(FileUse use, ObjectPlan plan)
    {
        PlanObject(use.File.Root!, plan, use);
        // Runs after the root is planned, because the name may come from this file's root or from
        // one that it extends. Without either, this file's own name replaces the one that an
        // extended file left.
        plan.Name = plan.Attributes.GetValueOrDefault("name")?.Text ?? use.File.BareName;
    }

    void PlanObject(Markup element, ObjectPlan plan, FileUse use)
    {
        var line = use.LineOf(element);
        var values = use.ValuesOf(element);
        // Only an 'object' element reads 'from' as a file. On a part, it stays an ordinary value
        // that the part may offer.
        var from = element.Name == Empty && values.Remove("from", out var named) ? named : null;
        if (element.Name == Empty && from == null)
        {
            CheckOffered(element, values, []);
        }
        else if (_plan.Mistakes.Try(() => FindPart(element, from, use)) is { } part && CanCopy(part, plan, values, line))
        {
            CheckOffered(element, values, part.Offers);
            PlanFile(new FileUse(part, plan, line, values), plan);
        }
        else
        {
            plan.LacksPart = true;
        }
        // Also runs if the part is missing, so mistakes inside the element are still found. It
        // comes last to override the part: PlanFile may name the object 'enemy', and name="boss"
        // on the element then renames it.
        LayOver(element, values, plan, use);
    }

    TemplateFile? FindPart(Markup element, MarkupValue? from, FileUse use)
    {
        if ((from == null ? _index.PathOfPart(element.Name, use.File.Path) : _index.PathOf(from)) is { } path)
            return TemplateFile.Of(files, path);

        if (from == null)
            Note(use.LineOf(element), $"no part '{element.Name}'{_index.HintFor(element.Name, use.File.Path, [Empty])}");
        else
            _plan.Mistakes.Add(_index.Missing(from));
        return null;
    }

    bool CanCopy(TemplateFile part, ObjectPlan plan, Dictionary<string, MarkupValue> values, MarkupLine line)
    {
        _plan.Mistakes.AddRange(part.Mistakes);
        // Must be asked before PlanFile, or a part that uses itself would recurse without end.
        // Extending reuses the plan and containing makes a new one, so the same plan here means
        // that the part inherits from itself.
        if (line.Use.Within(part) is { } earlier)
            Note(line, $"{part.BareName} {(earlier.Root == plan ? "inherits from" : "contains")} itself");
        else if (part.Root is { NamesClass: true })
            Note(line, $"{part.BareName} is no object");
        else
            return part.Root != null && IsHandedAll(part, values, line);
        return false;
    }

    bool IsHandedAll(TemplateFile file, Dictionary<string, MarkupValue> values, MarkupLine line)
    {
        var lacking = file.Needs.Where(name => !values.ContainsKey(name)).ToList();
        foreach (var name in lacking)
            Note(line, $"<{file.BareName}> needs '{name}'");
        return lacking.Count == 0;
    }

    void CheckOffered(Markup element, Dictionary<string, MarkupValue> values, HashSet<string> offers)
    {
        foreach (var (name, value) in values)
        {
            if (!ObjectAttributes.Names.Contains(name) && !offers.Contains(name))
                Note(value.AttributeLine, $"<{element.Name}> offers no '{name}'{Spelling.Hint(name, offers.Concat(ObjectAttributes.Names))}");
        }
    }

    /// <summary>Applies an element to an object, which another file may have described already. If both set the same, the element wins.</summary>
    void LayOver(Markup element, Dictionary<string, MarkupValue> values, ObjectPlan plan, FileUse use)
    {
        foreach (var (name, value) in values)
        {
            if (ObjectAttributes.Names.Contains(name))
                plan.Attributes[name] = value;
        }
        plan.Name = values.GetValueOrDefault("name")?.Text ?? plan.Name;

        // Fixed before the loop: a child marked inner may set Inner on this very plan, and its
        // later siblings must still go where the first ones went.
        var parent = plan.Innermost;
        // A snapshot from before this element. A component that is changed leaves it, so of two
        // elements for one class, the first changes the inherited component and the second adds
        // another.
        var unchanged = plan.Components.ToList();
        foreach (var child in element.Children)
        {
            if (child.NamesClass || child.Name == NamedComponent)
                PlanComponent(child, plan, unchanged, use);
            else if (child.Name == Change)
                PlanChange(child, plan, use);
            else
                PlanChild(child, parent, use);
        }

        // The root is left out, since it is its own Innermost by default and, as its own Inner,
        // would make that property recurse forever.
        if (IsTrue(values.GetValueOrDefault("inner")) && plan != use.Root)
            use.Root!.Inner = plan;
    }

    void PlanChild(Markup element, ObjectPlan parent, FileUse use)
    {
        var child = new ObjectPlan(parent) { Name = element.Name };
        parent.Children.Add(child);
        use.Root!.InItsFile.Add(child);
        PlanObject(element, child, use);
    }

    void PlanChange(Markup element, ObjectPlan plan, FileUse use)
    {
        var values = use.ValuesOf(element);
        var before = _plan.Mistakes.Count;
        CheckOffered(element, values, []);
        // The name is a path to search here. Left in the values, 'bar/fill' would become the name
        // of the object found.
        if (!values.Remove("name", out var name))
        {
            // If CheckOffered has just reported something, such as a misspelt 'name', the missing
            // name isn't reported as well.
            if (_plan.Mistakes.Count == before)
                Note(use.LineOf(element), $"<{Change}> needs 'name'");
            use.Root!.LacksPart = true;   // others may need what was written here, so what they can't find isn't reported
            return;
        }

        var found = plan.FindInside(name.Text);
        if (found is [var only])
            LayOver(element, values, only, use);
        else if (found.Count > 1)
            Note(name.Line, $"two objects are named '{name.Text}'");
        else if (!plan.MayLack(name.Text))
            Note(name.Line, $"no object '{name.Text}' in '{plan.Name}'{Spelling.Hint(name.Text, plan.InItsFile.Select(it => it.Name))}");
    }

    /// <summary>Adds a component to an object, or changes the one of this kind that the object already has.</summary>
    /// <param name="unchanged">The components that the object already had, without those that an element beside this one has changed.</param>
    void PlanComponent(Markup element, ObjectPlan plan, List<RecordPlan> unchanged, FileUse use)
    {
        var line = use.LineOf(element);
        var values = use.ValuesOf(element);
        MarkupValue? named = null;
        if (element.Name == NamedComponent && !values.Remove("is", out named))
        {
            // If the class turns out to be empty, the component is left out. So a part can make a component optional.
            if (!element.Attributes.Exists(it => it.Name == "is"))
                Note(line, $"<{NamedComponent}> needs 'is'");
            return;
        }

        if (FindClass(named?.Text ?? element.Name, typeof(Component), named?.Line ?? line) is not { } type)
        {
            plan.LacksClass = true;
            return;
        }

        values.Remove("add", out var add);
        // A component of exactly this class is preferred to one of a base or derived class. A true
        // 'add' skips the search.
        var component = IsTrue(add) ? null : unchanged.Find(it => it.Class == type) ?? unchanged.Find(it => AreKin(it.Class!, type));
        if (component == null)
            plan.Components.Add(component = new RecordPlan(line));
        unchanged.Remove(component);
        component.Line = named?.Line ?? line;
        Write(component, type, element, values, use);
    }

    RecordPlan Write(RecordPlan record, Type? type, Markup element, Dictionary<string, MarkupValue> values, FileUse use)
    {
        // The class only ever narrows: an element for a base class changes the values of a derived
        // component but keeps its class, while one for a derived class switches to it. Settings
        // inside a record start with a null class and pass the first test, so their null type is
        // never asked.
        if (record.Class == null || type!.IsSubclassOf(record.Class))
        {
            record.Class = type;
            if (use.Root != null)
                record.Homes.Add(use.Root);
        }

        foreach (var (name, value) in values)
            record.Values[name] = value;
        if (element.Children.Count > 0)
        {
            // Values merge name by name, but records replace a member's whole list: two inherited
            // 'wave' elements and one here leave one.
            foreach (var member in element.Children.GroupBy(child => child.Name))
                record.Records[member.Key] = [.. member.Select(child => Write(new RecordPlan(use.LineOf(child)), null, child, use.ValuesOf(child), use))];
        }
        return record;
    }

    Type? FindClass(string name, Type kind, MarkupLine line) => _plan.Mistakes.Try(() => _classes.Find(name, kind, line));

    bool IsTrue(MarkupValue? value) => value != null && _plan.Mistakes.Try(() => Literals.Bool(value));

    void Note(MarkupLine line, string mistake) => _plan.Mistakes.Add(line.Mistake(mistake));

    static bool AreKin(Type one, Type other) => one.IsSubclassOf(other) || other.IsSubclassOf(one);
}
