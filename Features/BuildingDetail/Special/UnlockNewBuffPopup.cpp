#include "Features/BuildingDetail/Special/UnlockNewBuffPopup.h"

#include "Data/Preferences/NewMarks.h"
#include "Data/Tables/Buildings/BuildingTables.h"
#include "Data/Tables/Village/VillageBuffTable.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Timelines/Director.h"
#include "Framework/Screens/Popups/PopupExits.h"
#include "Game/Flows/PopupViews.h"
#include "Game/Previews/Buildings/BuildingPreviewImage.h"
#include "Game/Previews/Pipos/UIPipoFullImageRenderPresenter.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Records/Pipos/PerkPipoRecordSet.h"

namespace Nimb::Game {

Task<> UnlockNewBuffPopupOpener::PromptAsync(BuildingKey buildingKey) {
    return PopupViews::ShowAsync<UIUnlockNewBuffPopupPresenter>(
        _popups, "UINewBuffPopup", [=](UIUnlockNewBuffPopupPresenter& popup) { popup.LoadContents(buildingKey); });
}

void UIUnlockNewBuffPopupPresenter::LoadContents(BuildingKey buildingKey) {
    _unlockedVillageBuffKeys = _newBuffs->GetAllBuffKeys(buildingKey);
    for (const VillageBuffKey buff : _unlockedVillageBuffKeys) _newBuffs->TryRemove({buildingKey, buff});
    _buildingNameText->Text = (*_textRepo)[(*_specialBuildingTable)[buildingKey].Name];
    _buildingPreview->LoadBuilding(buildingKey);
    SetPipos(buildingKey);
    HandleOnTap();
    _villageBuffEventBus->OnOpenedNewVillageBuffPopup(buildingKey);
}

void UIUnlockNewBuffPopupPresenter::SetPipos(const BuildingKey& buildingKey) {
    std::vector<PerkKey> owned = (*_specialBuildingTable)[buildingKey].PerkEntries();
    std::erase_if(owned, [this](PerkKey pipo) { return !_perkPipoRecordSet->Has(pipo); });
    for (std::size_t i = 0; i < _pipos.size(); ++i) {
        _pipos[i]->Owner().SetActive(i < owned.size());
        if (i >= owned.size()) continue;
        _pipos[i]->LoadContents(owned[i], false, {});
        _pipos[i]->PlayAnimation("Cheer");
    }
}

void UIUnlockNewBuffPopupPresenter::HandleOnTap() {
    if (_unlockedVillageBuffKeys.empty()) {
        _popupExit->ExitAsync();
    } else {
        ShowNextBuff();
    }
}

void UIUnlockNewBuffPopupPresenter::ShowNextBuff() {
    const VillageBuffInfo& buff = (*_villageBuffTable)[_unlockedVillageBuffKeys.front()];
    _unlockedVillageBuffKeys.erase(_unlockedVillageBuffKeys.begin());
    _titleText->Text = (*_textRepo)[buff.Title];
    _descText->Text = (*_textRepo)[buff.Desc];
    _director->Stop();
    _director->Play();
}

void UIUnlockNewBuffPopupPresenter::Describe(ComponentRecord<UIUnlockNewBuffPopupPresenter>& record) {
    using Self = UIUnlockNewBuffPopupPresenter;
    record.Field<&Self::_buildingNameText>();
    record.Field<&Self::_titleText>();
    record.Field<&Self::_descText>();
    record.Field<&Self::_buildingPreview>();
    record.Field<&Self::_pipos>();
    record.Field<&Self::_director>();
    record.Operation("HandleOnTap", &Self::HandleOnTap);
    record.Inject(&Self::_newBuffs);
    record.Inject(&Self::_villageBuffTable);
    record.Inject(&Self::_specialBuildingTable);
    record.Inject(&Self::_perkPipoRecordSet);
    record.Inject(&Self::_textRepo);
    record.Inject(&Self::_villageBuffEventBus);
    record.Inject(&Self::_popupExit);
}

namespace {
const RegisterComponent<UIUnlockNewBuffPopupPresenter> registeredUIUnlockNewBuffPopupPresenter;
}

}
