/*
 * Reads a folder into a map from path to content and completes it with what can be derived.
 * CompleteFiles depends on its order: yearly rows and empty tables come before the buildings,
 * whose rules read tables from the same tree, and the list of contents comes last. Most additions
 * use emplace, so a file that is already there wins over a default.
 */
#include <fmt/format.h>

#include <fstream>
#include <sstream>

#include "Data/Tables/TableType.h"
#include "Engine/Core/Errors.h"
#include "Engine/Core/Text.h"
#include "Engine/Records/Json.h"
#include "Protocol/PlayMaps.h"
#include "Server/Content/BuildingFiles.h"
#include "Server/Content/Island.h"
#include "Server/Content/PatchData.h"
#include "Server/Content/VillageLayoutFile.h"

namespace Nimb::Server {

namespace {

std::string PathOf(const Data::TableType& type) { return "Tables/" + type.Metadata.JsonFilename + ".json"; }

// The sample world has its pages in two languages.
std::string PageAddresses(const std::string& pages) {
    JsonWriter writer;
    writer.WriteObject([&] {
        for (const char* page : {"Membership", "GachaProbability", "Coupon", "Community", "PlayMapCreateGuide"}) {
            writer.WriteKey(page);
            writer.WriteObject([&] {
                // Japanese is given the English page, as in Coupon.en.html.
                for (const auto& [language, file] : {std::pair{"en", "en"}, {"ko", "ko"}, {"ja", "en"}}) {
                    writer.WriteKey(language);
                    writer.WriteText(fmt::format("{}/{}.{}.html", pages, page, file));
                }
            });
        }
    });
    return writer.TakeText();
}

// What comes back each year is written once, with the dates of the first one.
void AddYearlyRows(FileTree& files) {
    const std::string folder = "Yearly/";
    constexpr int first = 2026, last = 2035;
    for (auto file = files.lower_bound(folder); file != files.end() && file->first.starts_with(folder);
         file = files.erase(file)) {
        const std::string& text = file->second;
        // Takes what lies between the outer brackets: "[{a}]" has them at 0 and 4, which leaves
        // the three characters "{a}".
        const std::string rows = text.substr(text.find('[') + 1, text.rfind(']') - text.find('[') - 1);
        std::string& table = files.emplace("Tables/" + file->first.substr(folder.size()), "[]").first->second;
        table.resize(table.rfind(']'));
        for (int year = first; year <= last; ++year) {
            if (table.find('{') != std::string::npos) table += ',';
            // The year is replaced as plain text, so a key that holds 2026 becomes a different one
            // for each year as well. The rows are appended ten times, for 2026 to 2035.
            table += Replace(rows, std::to_string(first), std::to_string(year));
        }
        table += ']';
    }
}

// Clients read play maps as they are sent.
void PackPlayMaps(FileTree& files) {
    const std::string folder = "PlayMaps/", ending = ".json";
    for (auto file = files.lower_bound(folder); file != files.end() && file->first.starts_with(folder);) {
        const auto& [path, text] = *file;
        if (!path.ends_with(ending)) {
            ++file;
            continue;
        }
        // Adding to the map while walking over it leaves the iterator valid, and the new .bytes
        // entry would be skipped by the test above anyway. The path and text refer to the old
        // entry, so it may be erased only after this.
        files.emplace(path.substr(0, path.size() - ending.size()) + ".bytes",
                      Protocol::ToBytes(Json::Read<PlayMapPacked>(text)));
        file = files.erase(file);
    }
}

}

std::string ReadFile(const std::filesystem::path& path) {
    const std::ifstream file(path, std::ios::binary);
    std::ostringstream content;
    content << file.rdbuf();
    // The test looks at the file and not at content, because copying an empty file makes the
    // output stream fail. An empty file thus gives an empty string, and one that cannot be opened
    // throws.
    if (!file) throw IoException("Cannot read " + path.string());
    return content.str();
}

FileTree ReadTree(const std::filesystem::path& folder) {
    FileTree files;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(folder)) {
        if (!entry.is_regular_file()) continue;
        // The generic form has forward slashes on each platform, which lookups such as "Tables/"
        // need.
        files.emplace(entry.path().lexically_relative(folder).generic_string(), ReadFile(entry.path()));
    }
    return files;
}

FileTree CompleteFiles(FileTree files, const std::string& pages) {
    AddYearlyRows(files);
    PackPlayMaps(files);
    // Tables that have no file get no rows, while settings get one row without fields. Neither
    // replaces a file that exists.
    for (const Data::TableType& type : Data::TableTypeCollection::Items()) files.emplace(PathOf(type), "[]");
    for (const Data::TableType& type : Data::SettingsTypeCollection::Items()) files.emplace(PathOf(type), "[{}]");
    files.emplace("VillageLayout/DefaultVillageLayout.json", Json::Write(MakeVillageLayout()));
    Island::AddFiles(files);
    AddBuildingFiles(files);
    files.emplace("Config/URLInfo.json", PageAddresses(pages));
    std::string contents;
    // The list is made before its own entry is written, so it does not add itself.
    for (const auto& [path, content] : files) contents += path + "\n";
    files["Contents.txt"] = contents;
    return files;
}

FileTree AddCatalogue(FileTree files, const std::filesystem::path& folder) {
    // Assignment replaces a table of the same path, where emplace would keep the old one.
    for (auto& [path, content] : ReadTree(folder)) files["Tables/CashShop_" + path] = std::move(content);
    return files;
}

}
