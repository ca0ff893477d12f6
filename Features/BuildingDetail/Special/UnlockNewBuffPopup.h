#pragma once

#include <vector>

#include "Base/Types/BuildingKeys.h"
#include "Engine/Objects/Component.h"
#include "Engine/Tasks/Task.h"
#include "Features/BuildingDetail/Fwd.h"

namespace Nimb::Game {

class BuildingPreviewImage;
class UIPipoFullImageRenderPresenter;

// Presents what a special building does for the village from now on.
class UnlockNewBuffPopupOpener : public Object {
public:
    explicit UnlockNewBuffPopupOpener(Framework::PopupOpener& popups) : _popups(popups) {}

    // Only while the building has a buff that the player has not seen yet. Ends when he has.
    Task<> PromptAsync(BuildingKey buildingKey);

private:
    Framework::PopupOpener& _popups;
};

// One buff after the other. All of them count as seen as soon as the popup is open.
class UIUnlockNewBuffPopupPresenter : public Component {
public:
    void LoadContents(BuildingKey buildingKey);
    // To the next one, or out.
    void HandleOnTap();
    static void Describe(ComponentRecord<UIUnlockNewBuffPopupPresenter>& record);

private:
    // Those of the player's Pipos that belong to the building, as many as there is room for.
    void SetPipos(const BuildingKey& buildingKey);
    void ShowNextBuff();

    Handle<UIText> _buildingNameText, _titleText, _descText;
    Handle<BuildingPreviewImage> _buildingPreview;
    std::vector<Handle<UIPipoFullImageRenderPresenter>> _pipos;
    // Plays for each buff.
    Handle<Director> _director;
    INewVillageBuffRegistry* _newBuffs = nullptr;
    const VillageBuffTable* _villageBuffTable = nullptr;
    const SpecialBuildingTable* _specialBuildingTable = nullptr;
    const PerkPipoRecordSet* _perkPipoRecordSet = nullptr;
    const TextRepo* _textRepo = nullptr;
    VillageBuffEventBus* _villageBuffEventBus = nullptr;
    Framework::IPopupExit* _popupExit = nullptr;
    // Those that are still to be shown.
    std::vector<VillageBuffKey> _unlockedVillageBuffKeys;
};

}
