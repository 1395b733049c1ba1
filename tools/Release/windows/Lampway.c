// What players on Windows start: it runs the game in the folder beside it. Without that folder it says what is wrong, in the
// player's language, where .NET's own program for this would end without a word.
#include <windows.h>

typedef int (*Run)(int count, wchar_t **arguments, const wchar_t *program, const wchar_t *runtime, const wchar_t *game);

enum { LONGEST_PATH = 32768 };

// The build writes over this mark where the game lies.
static volatile const char place[1024] = "c3ab8ff13720e8ad9047dd39466b3c8974e592c2fa383d4a3960714caef0c4f2";

// Each with its language, English first.
static const wchar_t *const complaints[][2] = {
#include "complaints.h"
};

static void complain(void)
{
    wchar_t language[LOCALE_NAME_MAX_LENGTH] = L"";
    const wchar_t *complaint = complaints[0][1];
    GetUserDefaultLocaleName(language, LOCALE_NAME_MAX_LENGTH);
    for (size_t i = 0; i < sizeof complaints / sizeof *complaints; i++)
        if (!wcsncmp(language, complaints[i][0], 2))
            complaint = complaints[i][1];
    MessageBoxW(NULL, complaint, L"Lampway", MB_ICONERROR);
}

int wmain(int count, wchar_t **arguments)
{
    static wchar_t program[LONGEST_PATH], game[LONGEST_PATH], runtime[LONGEST_PATH], library[LONGEST_PATH];
    GetModuleFileNameW(NULL, program, LONGEST_PATH);
    wchar_t *end = wcsrchr(wcscpy(game, program), L'\\') + 1;
    MultiByteToWideChar(CP_UTF8, 0, (const char *)place, -1, end, LONGEST_PATH - (end - game));
    *wcsrchr(wcscpy(runtime, game), L'\\') = 0;
    wcscat(wcscpy(library, runtime), L"\\hostfxr.dll");

    HMODULE host = LoadLibraryExW(library, NULL, LOAD_WITH_ALTERED_SEARCH_PATH);
    Run run = host ? (Run)(void *)GetProcAddress(host, "hostfxr_main_startupinfo") : NULL;
    int code = run ? run(count, arguments, program, runtime, game) : (int)0x80008000;

    // So begin the numbers of all that can fail before the game itself runs.
    if ((code & 0xffffff00) == 0x80008000)
        complain();
    return code;
}
