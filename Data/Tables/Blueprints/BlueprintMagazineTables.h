#pragma once

#include "Base/Types/UtcFromTo.h"
#include "Data/Tables/Blueprints/BlueprintPresetTables.h"

// The magazine in which players browse blueprints.
namespace Nimb::Data {

// How the list of a category begins.
enum class BlueprintMagazineHeaderType {
    Popular,
    New,
    Tutorial,
    Intermediate,
    CustomDefault,
    CustomBlueprint,
    CustomHeadText,
    CustomHeadTextWithProfile,
    Season,
    Preset,
    Newbie,
};

// Of the buttons of categories that the server adds.
enum class CategoryButtonSize { Normal, Half };

struct BlueprintMagazineCategoryInfo {
    int SortBy = 0;
    BlueprintMagazineCategoryKey CategoryKey;
    TextKey CategoryTitle, CategoryDescription;
    std::string CategoryButtonTemplate, CategoryButtonImage;
    BlueprintMagazineHeaderType HeaderType{};
    std::string HeaderImage;
    bool IsTheme = false;
    std::string StartDate, EndDate;
    // When the category is shown, or nothing for always.
    std::optional<UtcFromTo> FromTo;

    void ReadFromTo() { FromTo = UtcFromTo::TryParse(StartDate, EndDate); }
    static void Describe(Record<BlueprintMagazineCategoryInfo>& record);
};

class BlueprintMagazineCategoryTable : public RowList<BlueprintMagazineCategoryInfo> {
public:
    // Throws an ArgumentException when a key comes twice.
    explicit BlueprintMagazineCategoryTable(std::vector<BlueprintMagazineCategoryInfo> rows);
    // Null for a missing key, which is logged.
    const BlueprintMagazineCategoryInfo* operator[](const BlueprintMagazineCategoryKey& key) const;

private:
    RowIndex<BlueprintMagazineCategoryKey, BlueprintMagazineCategoryInfo> _byKey;
};

enum class BlueprintOverrideDataType { Normal, ThemeGroup };

// Fills a category with presets or themes.
struct BlueprintOverrideDataInfo {
    BlueprintOverrideDataKey Key;
    BlueprintMagazineCategoryKey TabCategory;
    BlueprintOverrideDataType Type{};
    std::vector<BlueprintPresetKey> BlueprintPresetList;
    std::vector<BlueprintPresetThemeKey> BlueprintPresetThemeList;

    static void Describe(Record<BlueprintOverrideDataInfo>& record);
};

class BlueprintOverrideDataTable : public RowList<BlueprintOverrideDataInfo> {
public:
    // Throws an ArgumentException when a key comes twice.
    explicit BlueprintOverrideDataTable(std::vector<BlueprintOverrideDataInfo> rows);
    // An empty row for a missing key, which is logged.
    const BlueprintOverrideDataInfo& operator[](BlueprintOverrideDataKey key) const;

private:
    RowIndex<BlueprintOverrideDataKey, BlueprintOverrideDataInfo> _byKey;
};

}
