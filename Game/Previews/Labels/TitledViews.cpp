/*
 * Fills two small views: a preset blueprint with its picture and name, and a title with a line
 * below it. The preset key leads both to a table entry and to a structure on file. The picture
 * needs both of them, the name only the entry.
 */
#include "Game/Previews/Labels/TitledViews.h"

#include "Data/Tables/Blueprints/BlueprintPresetTables.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Interface/UIText.h"
#include "Game/Previews/Buildings/BuildingPreviewImage.h"
#include "Model/Records/Buildings/AttractionRecords.h"
#include "Network/World/StructureModelRecordRepo.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<UIBlueprintPresetPresenter> registeredUIBlueprintPresetPresenter;
const RegisterComponent<UICommonTitlePresenter> registeredUICommonTitlePresenter;

}

void UIBlueprintPresetPresenter::LoadContents(const BlueprintPresetKey& blueprintPresetKey) {
    const Data::BlueprintPresetInfo& info = (*_blueprintPresetTable)[blueprintPresetKey];
    // The result is used at once, so the key must belong to a preset whose file can be loaded.
    const auto structure = _structureModelRecordRepo->LoadFromFile(blueprintPresetKey);
    _buildingPreviewImage->LoadBlueprint(structure->StructureModel, info.AttractionBuildingKey);
    // The table entry holds the key of a text, not the name itself.
    _nameText->Text = (*_textRepo)[info.Name];
}

void UIBlueprintPresetPresenter::Describe(ComponentRecord<UIBlueprintPresetPresenter>& record) {
    using Self = UIBlueprintPresetPresenter;
    record.Fields<&Self::_buildingPreviewImage, &Self::_nameText>();
    record.Injects<&Self::_textRepo, &Self::_blueprintPresetTable, &Self::_structureModelRecordRepo>();
}

// Replaces both lines, so an empty subText clears the one from before.
void UICommonTitlePresenter::SetText(const std::string& title, const std::string& subText) {
    SetTitle(title);
    SetSubText(subText);
}

void UICommonTitlePresenter::SetTitle(const std::string& text) { _titleText->Text = text; }
void UICommonTitlePresenter::SetSubText(const std::string& text) { _subText->Text = text; }

void UICommonTitlePresenter::Describe(ComponentRecord<UICommonTitlePresenter>& record) {
    using Self = UICommonTitlePresenter;
    record.Fields<&Self::_titleText, &Self::_subText>();
}

}
