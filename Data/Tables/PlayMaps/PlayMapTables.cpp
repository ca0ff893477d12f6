/*
 * Describes and checks the data behind play maps: music, dialogue animations, presets with their
 * requirements, and the looks of props. Beyond the rules for single rows, a requirement is checked
 * against the map of its preset: the validator finds the preset by key, reads its file and hands
 * the map to CheckStock, which looks for the scene and then the stock. The requirement table
 * itself only groups its rows by preset.
 */
#include "Data/Tables/PlayMaps/PlayMapTables.h"

#include <fmt/format.h>

#include <algorithm>

#include "Base/Types/JsonConvertWrap.h"
#include "Data/Files/PathTranslator.h"
#include "Protocol/PlayMaps.h"

namespace Nimb::Data {

namespace {

// Returns quietly when the scene holds the stock and throws otherwise. Only the presence of the
// stock counts here; MinCount is not compared with anything.
void CheckStock(const PlayMapPacked& map, const PlayMapPresetRequirementInfo& requirement) {
    const int index = requirement.SceneIndex;
    // With three scenes, the indices 0 to 2 pass while -1 and 3 throw. The test has to come before
    // the cast to size_t below, which would turn a negative index into a huge one.
    if (index < 0 || index >= static_cast<int>(map.Scenes.size())) {
        throw TableValidationException(fmt::format("존재하지 않는 씬 인덱스 [{}] 가 사용되었습니다.", index));
    }
    const auto& stocks = map.Scenes[static_cast<std::size_t>(index)].Stocks;
    if (std::ranges::find(stocks, requirement.StockId, &PlayPropStockPacked::StockId) != stocks.end()) return;
    throw TableValidationException(
        fmt::format("존재하지 않는 스톡 Id [{}] 가 사용되었습니다.", requirement.StockId.GetValue()));
}

}

void PlayMapBgmInfo::Describe(Record<PlayMapBgmInfo>& record) {
    using Self = PlayMapBgmInfo;
    record.Fields<&Self::Key, &Self::BGM, &Self::Text>();
}

void PlayMapDialogueAnimationInfo::Describe(Record<PlayMapDialogueAnimationInfo>& record) {
    using Self = PlayMapDialogueAnimationInfo;
    record.Fields<&Self::Animation, &Self::Text>();
}

void PlayMapPresetInfo::Describe(Record<PlayMapPresetInfo>& record) {
    using Self = PlayMapPresetInfo;
    record.Field<&Self::Key>().With(TV::Key(), TV::Required());
    record.Fields<&Self::Name, &Self::Desc>();
    record.Field<&Self::FilePath>().With(TV::Required());
    record.Field<&Self::Thumbnail>().With(TV::CataloguedSprite());
    record.Field<&Self::RecommendedWidth>().With(TV::PositiveNum());
    record.Field<&Self::RecommendedHeight>().With(TV::PositiveNum());
}

void PlayMapPresetRequirementInfo::Describe(Record<PlayMapPresetRequirementInfo>& record) {
    using Self = PlayMapPresetRequirementInfo;
    // Not marked as TV::Key, unlike the key of a preset, since several requirements may name the
    // same preset.
    record.Field<&Self::Key>().With(TV::Required());
    record.Fields<&Self::SceneIndex, &Self::StockId>();
    record.Field<&Self::MinCount>().With(TV::PositiveNum());
}

void PlayPropAppearanceInfo::Describe(Record<PlayPropAppearanceInfo>& record) {
    using Self = PlayPropAppearanceInfo;
    record.Field<&Self::Key>().With(TV::Required(), TV::Key());
    // Each of BlockKey and ArtAsset is required when the other is missing, so a row needs at least
    // one of them. These two conditions do not forbid giving both.
    record.Field<&Self::BlockKey>().With(TV::TableKeyRef<BlockDetailTable>(),
                                         TV::RequiredIf(Where("ArtAsset", "==", std::nullopt)));
    record.Field<&Self::ArtAsset>().With(TV::CataloguedTemplate(),
                                         TV::RequiredIf(Where("BlockKey", "==", std::nullopt)));
    record.Fields<&Self::InteractionType>();
}

std::vector<std::string> PlayMapBgmTable::GetPlayMapTexts() const {
    std::vector<std::string> texts;
    // Hands out the text keys as strings, one for each row in table order, with repeated ones
    // kept.
    for (const PlayMapBgmInfo& row : *this) texts.push_back(row.Text.ToString());
    return texts;
}

PlayMapPacked PlayMapPresetInfo::ReadFromFile(const PathTranslator& pathTranslator) const {
    // Nothing is caught here, so errors from opening or converting the file reach the caller.
    // ValidateTyped relies on that to report them.
    return Protocol::ToPlayMap(
        JsonConvertWrap::ReadAll(*pathTranslator.OpenReadWithPathTranslation("PlayMaps/" + FilePath)));
}

void PlayMapPresetRequirementInfoValidator::ValidateTyped(const PlayMapPresetRequirementInfo& requirement,
                                                          ICachedLoader& cachedLoader, std::string_view) const {
    const PlayMapPresetInfo* preset = cachedLoader.LoadTable<PlayMapPresetTable>().TryGetValue(requirement.Key);
    // An unknown preset gets its own message here, before there is any file to read.
    if (!preset) {
        throw TableValidationException(
            fmt::format("Multiplay_Preset 테이블에 키 [{}] 가 존재하지 않습니다.", requirement.Key.ToString()));
    }
    try {
        // Errors from reading the file and from CheckStock take the same way out: the handler
        // below puts the file's path in front of the reason.
        CheckStock(preset->ReadFromFile(cachedLoader.PathTranslator()), requirement);
    } catch (const std::exception& reason) {
        throw TableValidationException(
            fmt::format("플레이 맵({})을 읽어오는데 실패했습니다: {}", preset->FilePath, reason.what()));
    }
}

PlayMapPresetRequirementTable::PlayMapPresetRequirementTable(const std::vector<PlayMapPresetRequirementInfo>& rows) {
    // The rows are copied, so the table does not depend on the vector passed in. Rows with the
    // same key are gathered in one list and do not replace each other.
    for (const PlayMapPresetRequirementInfo& row : rows) _requirements.Add(row.Key, row);
}

const std::vector<PlayMapPresetRequirementInfo>& PlayMapPresetRequirementTable::GetRequirements(
    const PlayMapPresetKey& key) const {
    return _requirements.TryIterate(key);
}

PlayPropAppearanceInfo PlayPropAppearanceTable::CreateErrorInfo(const PlayPropAppearanceKey& key) {
    // The error prop looks like a block, as it has a BlockKey and an empty ArtAsset, and Pipos
    // cannot interact with it.
    return {key, BlockKey(8540), {}, PlayPropInteractionType::None};
}

const RegisterTable<PlayPropAppearanceTable> registeredPlayPropAppearanceTable("Multiplay_PropAppearance");
const RegisterTable<PlayMapPresetTable> registeredPlayMapPresetTable("Multiplay_Preset");
const RegisterTable<PlayMapPresetRequirementTable> registeredPlayMapPresetRequirementTable(
    "Multiplay_PresetRequirement");
const RegisterTable<PlayMapDialogueAnimationTable> registeredPlayMapDialogueAnimationTable(
    "Multiplay_DialogueAnimation");
const RegisterTable<PlayMapBgmTable> registeredPlayMapBgmTable("Multiplay_BGM");
const TV::TypeValidator<PlayMapPresetRequirementInfoValidator> validatorOfPlayMapPresetRequirementInfo;

}
