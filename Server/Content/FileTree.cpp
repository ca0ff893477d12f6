#include <fmt/format.h>

#include <fstream>
#include <sstream>

#include "Data/Tables/TableType.h"
#include "Engine/Core/Errors.h"
#include "Engine/Records/Json.h"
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
                for (const auto& [language, file] : {std::pair{"en", "en"}, {"ko", "ko"}, {"ja", "en"}}) {
                    writer.WriteKey(language);
                    writer.WriteText(fmt::format("{}/{}.{}.html", pages, page, file));
                }
            });
        }
    });
    return writer.TakeText();
}

}

std::string ReadFile(const std::filesystem::path& path) {
    const std::ifstream file(path, std::ios::binary);
    std::ostringstream content;
    content << file.rdbuf();
    if (!file) throw IoException("Cannot read " + path.string());
    return content.str();
}

FileTree ReadTree(const std::filesystem::path& folder) {
    FileTree files;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(folder)) {
        if (!entry.is_regular_file()) continue;
        files.emplace(entry.path().lexically_relative(folder).generic_string(), ReadFile(entry.path()));
    }
    return files;
}

FileTree CompleteFiles(FileTree files, const std::string& pages) {
    for (const Data::TableType& type : Data::TableTypeCollection::Items()) files.emplace(PathOf(type), "[]");
    for (const Data::TableType& type : Data::SettingsTypeCollection::Items()) files.emplace(PathOf(type), "[{}]");
    files.emplace("VillageLayout/DefaultVillageLayout.json", Json::Write(MakeVillageLayout()));
    Island::AddFiles(files);
    AddBuildingFiles(files);
    files.emplace("Config/URLInfo.json", PageAddresses(pages));
    std::string contents;
    for (const auto& [path, content] : files) contents += path + "\n";
    files["Contents.txt"] = contents;
    return files;
}

FileTree AddCatalogue(FileTree files, const std::filesystem::path& folder) {
    for (auto& [path, content] : ReadTree(folder)) files["Tables/CashShop_" + path] = std::move(content);
    return files;
}

}
