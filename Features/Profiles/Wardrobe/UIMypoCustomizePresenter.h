/*
 * Ties the tabs, lists and preview of the wardrobe to the servant that holds the looks being tried
 * on. The component keeps only what is shown: the open page, the costume category and the costumes
 * listed. The looks themselves are read from the servant each time, and changes to them are heard
 * over the event bus.
 */
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "Engine/Objects/ComponentRecord.h"
#include "Features/Profiles/Wardrobe/MypoCustomizeEventBus.h"
#include "Framework/Looks/Selection/UIElementTabButtonGroup.h"
#include "Game/Previews/Pipos/PipoPreviewImage.h"

namespace Nimb::Game {

class MypoCustomizeServant;
class NewCostumeItemRedDotFlag;
class UIMypoCostumeItemListPresenter;
class UIMypoCostumeSlotListPresenter;
class UIMypoCustomizeItemListPresenter;
class UIMypoHairColorListPresenter;

// Where the player dresses his own Pipo: one page for clothes and hair, one for skin and face.
class UIMypoCustomizePresenter : public Component {
public:
    void LoadContents();
    // Shows this costume among its kind.
    void SetFocus(CostumeItemKey key);

    void HandleOnClickCostume() { ChangeContents(ContentsType::Costume); }
    void HandleOnClickCustomize() { ChangeContents(ContentsType::Customize); }
    void HandleOnClickResetCustomize();
    void OnEnable() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<UIMypoCustomizePresenter>& record);

private:
    // Cast to int as the state of _contentsFSMController: Costume is 0 and Customize is 1, so the
    // order matters.
    enum class ContentsType { Costume, Customize };

    void Construct();
    void FollowClothes();
    void FollowBody();
    void ChangeContents(ContentsType type);
    void HandleOnClickCostumeCategory(CostumeCategoryType category);
    void HandleOnClickCustomizeCategory(CustomizeCategoryType category);
    void HandleOnClickSlot(CostumeEquipSlotType slot);
    void HandleOnResetCustomize();
    void SelectCategoryOf(CostumeEquipSlotType slot);
    void UpdatePipoBaseSkeleton();
    void RefreshCostumeItemList();
    // What was listed is no longer new.
    void RemoveAllNewDots();

    Handle<Framework::SimpleFSMController> _contentsFSMController;
    Handle<Framework::SimpleFSMController> _customizeModifiedFSMController;
    Handle<PipoPreviewImage> _pipo;
    Handle<UIMypoCostumeSlotListPresenter> _mypoCostumeSlotListPresenter;
    Handle<UIMypoCostumeItemListPresenter> _mypoCostumeItemListPresenter;
    Handle<UIMypoHairColorListPresenter> _mypoHairColorListPresenter;
    Handle<UIMypoCustomizeItemListPresenter> _mypoCustomizeItemListPresenter;
    Handle<Framework::UIElementTabButtonGroup> _costumeTabButtonGroup;
    Handle<Framework::UIElementTabButtonGroup> _customizeTabButtonGroup;
    std::string _idleAnimation = "IdleA01";
    // Set by injection and not owned here.
    MypoCustomizeServant* _mypoCustomizeServant = nullptr;
    MypoCustomizeEventBus* _mypoCustomizeEventBus = nullptr;
    const CostumeItemTable* _costumeItemTable = nullptr;
    NewCostumeItemRedDotFlag* _newCostumeItemRedDotFlag = nullptr;
    Framework::CostumeIconRotationStartTimeCache* _costumeIconRotationStartTimeCache = nullptr;

    // Empty until the first page is opened.
    std::optional<ContentsType> _contentsType;
    // The last category chosen. It stays set while the page for skin and face is open, so it does
    // not tell by itself that its list is shown.
    std::optional<CostumeCategoryType> _costumeCategoryType;
    // Replaced with each list loaded, but left as it is when clothes are put on or taken off.
    std::vector<CostumeItemKey> _listedItems;
    Subscriptions _subscriptions;
};

}
