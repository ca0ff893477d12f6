/*
 * Declares a costume list and a cell that build on the general widgets, override how these load,
 * and connect them to the wardrobe's events.
 */
#pragma once

#include "Features/Profiles/Wardrobe/MypoCustomizeEventBus.h"
#include "Framework/Widgets/Costumes/UICostumeItemListPresenter.h"

namespace Nimb::Game {

class MypoCustomizeServant;
class NewCostumeItemRedDotFlag;

// The clothes that the player has, of one kind.
class UIMypoCostumeItemListPresenter : public Framework::UICostumeItemListPresenter {
public:
    void LoadContents(CostumeCategoryType category, const CostumeItemKeys& keys, CostumeItemKeys selected) override;
    static void Describe(ComponentRecord<UIMypoCostumeItemListPresenter>& record);

private:
    void Construct(MypoCustomizeEventBus& events);

    // The hair also has a colour.
    Handle<Framework::SimpleFSMController> _categoryFSMController;
    // Const, as the list only reads the hair colour from it.
    const MypoCustomizeServant* _mypoCustomizeServant = nullptr;
    // Kept as a member because the subscribed lambdas capture this.
    Subscriptions _subscriptions;
};

class UIMypoCostumeItemCellPresenter : public Framework::UICostumeItemCellPresenter {
public:
    void LoadContents(CostumeItemKey key, std::optional<PipoFashionKey> hairColorKey) override;
    static void Describe(ComponentRecord<UIMypoCostumeItemCellPresenter>& record);

private:
    void Construct(MypoCustomizeEventBus& events, NewCostumeItemRedDotFlag& newItems);

    Handle<SceneObject> _newBadge;
    // Only LoadContents reads through this pointer. Flags are removed by the click callback, which
    // holds its own reference that is not const.
    const NewCostumeItemRedDotFlag* _newCostumeItemRedDotFlag = nullptr;
};

}
