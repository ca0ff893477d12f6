#pragma once

#include "Features/Shop/Fwd.h"
#include "Framework/Widgets/Costumes/UICostumeItemCellPresenter.h"

namespace Nimb::Game {

class CostumeShopPanelServant;
class CostumeShopRedDotFlagRepo;

// A costume on sale, or one that the player has.
class UICostumeShopItemCellPresenter : public Framework::UICostumeItemCellPresenter {
public:
    void LoadContents(CostumeItemKey key, std::optional<PipoFashionKey> hairColorKey) override;
    static void Describe(ComponentRecord<UICostumeShopItemCellPresenter>& record);

private:
    // Shows the price in its second state.
    Handle<Framework::SimpleFSMController> _simpleFSMController;
    Handle<Framework::UIElementPrice> _elementPrice;
    Handle<SceneObject> _newDot;
    const CostumeShopPanelServant* _costumeShopPanelServant = nullptr;
    const CostumeShopRedDotFlagRepo* _costumeShopRedDotFlagRepo = nullptr;
};

}
