namespace Lampway;

public static partial class ConfigStatics
{
    public const int LANGUAGE_MAX_NUMBER_PER_LINE = 3, COUNTRY_MAX_NUMBER_PER_LINE = 7;
    public const int COUNTRY_CODE_LENGTH = 2;
}
