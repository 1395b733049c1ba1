namespace Lampway;

/// <summary>The five rune pages: every hero has a set of runes on each, and fights with that of the current page.</summary>
public class RuneSetController : Component;
