#include "Data/Tables/PlayMaps/PlayMapTables.h"

namespace Nimb::Data {

void PlayMapBgmInfo::Describe(Record<PlayMapBgmInfo>& record) {
    record.Field("Key", &PlayMapBgmInfo::Key);
    record.Field("BGM", &PlayMapBgmInfo::BGM);
    record.Field("Text", &PlayMapBgmInfo::Text);
}

void PlayMapDialogueAnimationInfo::Describe(Record<PlayMapDialogueAnimationInfo>& record) {
    record.Field("Animation", &PlayMapDialogueAnimationInfo::Animation);
    record.Field("Text", &PlayMapDialogueAnimationInfo::Text);
}

void PlayMapPresetInfo::Describe(Record<PlayMapPresetInfo>& record) {
    record.Field("Key", &PlayMapPresetInfo::Key).With(TV::Key(), TV::Required());
    record.Field("Name", &PlayMapPresetInfo::Name);
    record.Field("Desc", &PlayMapPresetInfo::Desc);
    record.Field("FilePath", &PlayMapPresetInfo::FilePath).With(TV::Required());
    record.Field("Thumbnail", &PlayMapPresetInfo::Thumbnail).With(TV::CataloguedSprite());
    record.Field("RecommendedWidth", &PlayMapPresetInfo::RecommendedWidth).With(TV::PositiveNum());
    record.Field("RecommendedHeight", &PlayMapPresetInfo::RecommendedHeight).With(TV::PositiveNum());
}

void PlayMapPresetRequirementInfo::Describe(Record<PlayMapPresetRequirementInfo>& record) {
    record.Field("Key", &PlayMapPresetRequirementInfo::Key).With(TV::Required());
    record.Field("SceneIndex", &PlayMapPresetRequirementInfo::SceneIndex);
    record.Field("StockId", &PlayMapPresetRequirementInfo::StockId);
    record.Field("MinCount", &PlayMapPresetRequirementInfo::MinCount).With(TV::PositiveNum());
}

void PlayPropAppearanceInfo::Describe(Record<PlayPropAppearanceInfo>& record) {
    record.Field("Key", &PlayPropAppearanceInfo::Key).With(TV::Required(), TV::Key());
    record.Field("BlockKey", &PlayPropAppearanceInfo::BlockKey)
        .With(TV::TableKeyRef<BlockDetailTable>(), TV::RequiredIf(Where("ArtAsset", "==", std::nullopt)));
    record.Field("ArtAsset", &PlayPropAppearanceInfo::ArtAsset)
        .With(TV::CataloguedTemplate(), TV::RequiredIf(Where("BlockKey", "==", std::nullopt)));
    record.Field("InteractionType", &PlayPropAppearanceInfo::InteractionType);
}

std::vector<std::string> PlayMapBgmTable::GetPlayMapTexts() const {
    std::vector<std::string> texts;
    for (const PlayMapBgmInfo& row : *this) texts.push_back(row.Text.ToString());
    return texts;
}

PlayMapPresetRequirementTable::PlayMapPresetRequirementTable(const std::vector<PlayMapPresetRequirementInfo>& rows) {
    for (const PlayMapPresetRequirementInfo& row : rows) _requirements.Add(row.Key, row);
}

const std::vector<PlayMapPresetRequirementInfo>& PlayMapPresetRequirementTable::GetRequirements(
    const PlayMapPresetKey& key) const {
    return _requirements[key];
}

PlayPropAppearanceInfo PlayPropAppearanceTable::CreateErrorInfo(const PlayPropAppearanceKey& key) {
    return {key, BlockKey(8540), {}, PlayPropInteractionType::None};
}

const RegisterTable<PlayPropAppearanceTable> registeredAppearances(127, "Multiplay_PropAppearance");
const RegisterTable<PlayMapPresetTable> registeredPresets(131, "Multiplay_Preset");
const RegisterTable<PlayMapPresetRequirementTable> registeredRequirements(132, "Multiplay_PresetRequirement");
const RegisterTable<PlayMapDialogueAnimationTable> registeredAnimations(133, "Multiplay_DialogueAnimation");
const RegisterTable<PlayMapBgmTable> registeredMusic(134, "Multiplay_BGM");

}
