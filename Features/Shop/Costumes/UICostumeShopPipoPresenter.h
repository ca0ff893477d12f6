#pragma once

#include <functional>
#include <string>
#include <vector>

#include "Engine/Injection/Argument.h"
#include "Features/Shop/Costumes/WearingCostumeProvider.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Game/Previews/Pipos/PipoPreviewImage.h"

namespace Nimb::Game {

// What the player's Pipo wears at one place: nothing, his own, or something that he tries on.
class UICostumeShopPipoItemCellPresenter : public Component {
public:
    using UnEquip = std::function<void(CostumeItemKey)>;

    CostumeEquipSlotType CostumeEquipSlotType() const { return _costumeEquipSlotType; }
    // Without a callback it cannot be taken off.
    void Init(UnEquip onClickUnEquip) { _onClickUnEquip = std::move(onClickUnEquip); }
    void LoadContents(const WearingCostumeProvider::WornCostume& costume, PipoFashionKey hairColor);

    void HandleOnClickSlot();
    void HandleOnLongPointDownSlot();
    void HandleOnLongPointUpSlot();
    static void Describe(ComponentRecord<UICostumeShopPipoItemCellPresenter>& record);

private:
    Handle<Framework::SimpleFSMController> _simpleFSMController;
    Handle<Framework::UIContentsLoaderCostume> _originalCostume;
    Handle<SceneObject> _changedMark;
    Base::CostumeEquipSlotType _costumeEquipSlotType{};
    Optional<Framework::UIItemSimpleTooltipOpener> _itemSimpleTooltipOpener;
    WearingCostumeProvider::WornCostume _costume;
    UnEquip _onClickUnEquip;
};

// The player's Pipo in what he tries on.
class UICostumeShopPipoPresenter : public Component {
public:
    void Init(const UICostumeShopPipoItemCellPresenter::UnEquip& onClickUnEquip);
    void LoadContents();
    // Turns to be seen in its new clothes.
    void PlayPipoRandomAnimation();
    static void Describe(ComponentRecord<UICostumeShopPipoPresenter>& record);

private:
    Handle<PipoPreviewImage> _pipo;
    std::vector<Handle<UICostumeShopPipoItemCellPresenter>> _slots;
    std::vector<std::string> _randomAnimationList;
    const WearingCostumeProvider* _wearingCostumeProvider = nullptr;
};

}
