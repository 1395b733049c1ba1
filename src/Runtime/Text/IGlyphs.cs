namespace Runtime;

/// <summary>Makes pictures of letters, each when it is first needed.</summary>
public interface IGlyphs;
