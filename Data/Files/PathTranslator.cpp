/*
 * Turns relative names into files below one root folder and opens or reads them. A name has to
 * pass StaysInside, which looks at its text alone, before the disk is asked. The JSON lookups all
 * end in TryTranslateJsonPathWithExt, which chooses between the two forms, and Found turns an
 * empty result into an exception. Only the root is stored, so each call looks at the disk afresh.
 */
#include "Data/Files/PathTranslator.h"

#include <algorithm>
#include <fstream>

#include "Base/Types/JsonConvertWrap.h"
#include "Data/Files/ByteOrderMark.h"

namespace Nimb::Data {

namespace {

constexpr std::string_view encryptedExt = ".enc";
constexpr std::string_view plaintextExt = ".json";

bool IsFile(const std::filesystem::path& path) {
    // With an error code, a path that cannot be examined counts as no file instead of throwing.
    std::error_code ignored;
    return std::filesystem::is_regular_file(path, ignored);
}

bool StaysInside(const std::filesystem::path& path) {
    // A path with a root would replace _rootPath when the two are joined. ".." is compared with
    // whole parts of the path, so "a..b" passes, while "x/../b" is refused although it would end
    // up inside.
    return !path.has_root_path() && std::ranges::find(path, "..") == path.end();
}

JsonFileDescriptor Found(const std::optional<JsonFileDescriptor>& file, std::string_view path) {
    if (!file) throw FileNotFoundException(std::string(path));
    return *file;
}

}

bool JsonFileDescriptor::Exists() const { return IsFile(TranslatedPath); }

std::filesystem::path PathTranslator::TranslateRelPath(std::string_view relPath) const {
    if (!StaysInside(relPath)) throw FileNotFoundException(std::string(relPath));
    return _rootPath / relPath;
}

bool PathTranslator::Exists(std::string_view relPath) const {
    // The check comes first because TranslateRelPath throws for such a path, where this has to
    // answer false.
    return StaysInside(relPath) && IsFile(TranslateRelPath(relPath));
}

std::unique_ptr<std::istream> PathTranslator::OpenReadWithPathTranslation(std::string_view relPath) const {
    if (auto file = TryOpenReadWithPathTranslation(relPath)) return file;
    throw FileNotFoundException(std::string(relPath));
}

std::unique_ptr<std::istream> PathTranslator::TryOpenReadWithPathTranslation(std::string_view relPath) const {
    if (!Exists(relPath)) return nullptr;
    return std::make_unique<std::ifstream>(TranslateRelPath(relPath), std::ios::binary);
}

std::string PathTranslator::ReadToEndWithPathTranslation(std::string_view relPath) const {
    // The opened stream is a temporary that lives until the end of this statement, long enough for
    // ReadAll.
    return WithoutByteOrderMark(JsonConvertWrap::ReadAll(*OpenReadWithPathTranslation(relPath)));
}

bool PathTranslator::ExistJsonPath(std::string_view relPathWithoutExt) const {
    return TryTranslateJsonPath(relPathWithoutExt).has_value();
}

std::optional<JsonFileDescriptor> PathTranslator::TryTranslateJsonPath(std::string_view relPathWithoutExt) const {
    return TryTranslateJsonPathWithExt(std::string(relPathWithoutExt) + std::string(plaintextExt));
}

std::optional<JsonFileDescriptor> PathTranslator::TryTranslateJsonPathWithExt(std::string_view relPathWithExt) const {
    // A name must end in ".json" even when only the encrypted form is there; "a.enc" itself finds
    // nothing.
    if (!relPathWithExt.ends_with(plaintextExt) || !StaysInside(relPathWithExt)) return std::nullopt;
    // "Config/a.json" gives the base "Config/a", so "Config/a.enc" is tried first and
    // "Config/a.json" after it.
    const std::string_view base = relPathWithExt.substr(0, relPathWithExt.size() - plaintextExt.size());
    const auto encrypted = TranslateRelPath(std::string(base) + std::string(encryptedExt));
    if (IsFile(encrypted)) return JsonFileDescriptor{encrypted, true};
    const auto plain = TranslateRelPath(relPathWithExt);
    if (IsFile(plain)) return JsonFileDescriptor{plain, false};
    return std::nullopt;
}

JsonFileDescriptor PathTranslator::TranslateJsonPath(std::string_view relPathWithoutExt) const {
    return Found(TryTranslateJsonPath(relPathWithoutExt), relPathWithoutExt);
}

JsonFileDescriptor PathTranslator::TranslateJsonPathWithExt(std::string_view relPathWithExt) const {
    return Found(TryTranslateJsonPathWithExt(relPathWithExt), relPathWithExt);
}

}
