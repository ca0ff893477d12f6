/*
 * Shows the new village buffs of one building in a popup, one per tap. LoadContents moves the
 * building's keys from the registry into _unlockedVillageBuffKeys, which serves as a queue.
 * HandleOnTap takes the next key from it or leaves the popup when it is empty, and LoadContents
 * calls it once itself to bring up the first buff.
 */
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
    // The key is captured by value, since the parameter is gone when this function returns and the
    // popup may be filled after that.
    return PopupViews::ShowAsync<UIUnlockNewBuffPopupPresenter>(
        _popups, "UINewBuffPopup", [=](UIUnlockNewBuffPopupPresenter& popup) { popup.LoadContents(buildingKey); });
}

void UIUnlockNewBuffPopupPresenter::LoadContents(BuildingKey buildingKey) {
    _unlockedVillageBuffKeys = _newBuffs->GetAllBuffKeys(buildingKey);
    // Runs over the popup's own list, so removing keys from the registry does not disturb the
    // loop.
    for (const VillageBuffKey buff : _unlockedVillageBuffKeys) _newBuffs->TryRemove({buildingKey, buff});
    _buildingNameText->Text = (*_textRepo)[(*_specialBuildingTable)[buildingKey].Name];
    _buildingPreview->LoadBuilding(buildingKey);
    SetPipos(buildingKey);
    // Stands in for a first tap. With three buffs the opening shows the first, two taps show the
    // others and the third tap leaves. Without a buff it asks for the exit at once.
    HandleOnTap();
    _villageBuffEventBus->OnOpenedNewVillageBuffPopup(buildingKey);
}

void UIUnlockNewBuffPopupPresenter::SetPipos(const BuildingKey& buildingKey) {
    std::vector<PerkKey> owned = (*_specialBuildingTable)[buildingKey].PerkEntries();
    std::erase_if(owned, [this](PerkKey pipo) { return !_perkPipoRecordSet->Has(pipo); });
    for (std::size_t i = 0; i < _pipos.size(); ++i) {
        // Pooled or refilled slots may still be on or off from before, so both cases are set. With
        // 5 slots and 3 owned Pipos, slots 0 to 2 are on and 3 and 4 off; owned Pipos beyond the
        // last slot are left out.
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

// The queue must not be empty here; HandleOnTap checks that.
void UIUnlockNewBuffPopupPresenter::ShowNextBuff() {
    const VillageBuffInfo& buff = (*_villageBuffTable)[_unlockedVillageBuffKeys.front()];
    // The reference above points into the buff table, not into the queue, so it outlives this.
    _unlockedVillageBuffKeys.erase(_unlockedVillageBuffKeys.begin());
    _titleText->Text = (*_textRepo)[buff.Title];
    _descText->Text = (*_textRepo)[buff.Desc];
    // Stopped first, because a tap can come while the timeline still runs for the buff before.
    _director->Stop();
    _director->Play();
}

void UIUnlockNewBuffPopupPresenter::Describe(ComponentRecord<UIUnlockNewBuffPopupPresenter>& record) {
    using Self = UIUnlockNewBuffPopupPresenter;
    record.Fields<&Self::_buildingNameText, &Self::_titleText, &Self::_descText, &Self::_buildingPreview, &Self::_pipos,
                  &Self::_director>();
    record.Operations<&Self::HandleOnTap>();
    record.Injects<&Self::_newBuffs, &Self::_villageBuffTable, &Self::_specialBuildingTable, &Self::_perkPipoRecordSet,
                   &Self::_textRepo, &Self::_villageBuffEventBus, &Self::_popupExit>();
}

namespace {
const RegisterComponent<UIUnlockNewBuffPopupPresenter> registeredUIUnlockNewBuffPopupPresenter;
}

}
