// The program that players on Windows start. It runs the game in the folder beside it. If that folder or one of its files is missing, it shows
// an error message in the player's language. .NET's own starter would end without any.
#include <stdio.h>
#include <windows.h>

typedef int (*Run)(int count, wchar_t **arguments, const wchar_t *program, const wchar_t *runtime, const wchar_t *game);

enum { LONGEST_PATH = 32768 };

// The build replaces this placeholder by the game's path.
static volatile const char place[1024] = "c3ab8ff13720e8ad9047dd39466b3c8974e592c2fa383d4a3960714caef0c4f2";

// Error messages, each with its language and with what is missing.
static const wchar_t *const complaints[][3] = {
#include "complaints.h"
};

static const wchar_t *complaint(const wchar_t *language, const wchar_t *missing)
{
    for (size_t i = 0; i < sizeof complaints / sizeof *complaints; i++)
        if (wcscspn(language, L"-") == 2 && !wcsncmp(language, complaints[i][0], 2) && !wcscmp(missing, complaints[i][1]))
            return complaints[i][2];
    return NULL;
}

static void complain(const wchar_t *missing)
{
    // The player's languages in Windows, the preferred one first: "de-DE", "en-US", and an empty text as the end.
    wchar_t languages[1024] = L"";
    ULONG count, length = sizeof languages / sizeof *languages;
    GetUserPreferredUILanguages(MUI_LANGUAGE_NAME, &count, languages, &length);

    const wchar_t *text = NULL;
    for (const wchar_t *language = languages; *language && !text; language += wcslen(language) + 1)
        text = complaint(language, missing);
    MessageBoxW(NULL, text ? text : complaint(L"en", missing), L"Lampway", MB_ICONERROR);
}

// Checks that the folder has all files that the build has listed in files.txt.
static int is_whole(const wchar_t *folder)
{
    static wchar_t file[LONGEST_PATH];
    wchar_t *name = wcscat(wcscpy(file, folder), L"\\") + wcslen(folder) + 1;
    FILE *list = _wfopen(wcscat(file, L"files.txt"), L"r");
    if (!list)
        return 0;

    int is_there = 1;
    while (is_there && fgetws(name, LONGEST_PATH - (name - file), list)) {
        name[wcscspn(name, L"\n")] = 0;

        // Other errors don't count: the path may only be too long for Windows.
        is_there = GetFileAttributesW(file) != INVALID_FILE_ATTRIBUTES || GetLastError() != ERROR_FILE_NOT_FOUND;
    }
    fclose(list);
    return is_there;
}

int wmain(int count, wchar_t **arguments)
{
    static wchar_t program[LONGEST_PATH], game[LONGEST_PATH], runtime[LONGEST_PATH], library[LONGEST_PATH];
    GetModuleFileNameW(NULL, program, LONGEST_PATH);
    wchar_t *end = wcsrchr(wcscpy(game, program), L'\\') + 1;
    MultiByteToWideChar(CP_UTF8, 0, (const char *)place, -1, end, LONGEST_PATH - (end - game));
    *wcsrchr(wcscpy(runtime, game), L'\\') = 0;
    if (!is_whole(runtime)) {
        complain(GetFileAttributesW(runtime) == INVALID_FILE_ATTRIBUTES ? L"folder" : L"content");
        return 1;
    }

    wcscat(wcscpy(library, runtime), L"\\hostfxr.dll");
    HMODULE host = LoadLibraryExW(library, NULL, LOAD_WITH_ALTERED_SEARCH_PATH);
    Run run = host ? (Run)(void *)GetProcAddress(host, "hostfxr_main_startupinfo") : NULL;
    int code = run ? run(count, arguments, program, runtime, game) : (int)0x80008000;

    // All errors that .NET reports before the game itself runs begin with these digits.
    if ((code & 0xffffff00) == 0x80008000)
        complain(L"content");
    return code;
}
