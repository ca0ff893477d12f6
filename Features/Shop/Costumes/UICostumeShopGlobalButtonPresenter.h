#pragma once

#include "Engine/Objects/Component.h"
#include "Features/Shop/Fwd.h"

namespace Nimb::Game {

class CostumeShopRedDotFlagRepo;

// The dot on the button that leads to the shop for clothes.
class UICostumeShopGlobalButtonPresenter : public Component {
public:
    void OnEnable() override;
    static void Describe(ComponentRecord<UICostumeShopGlobalButtonPresenter>& record);

private:
    Handle<SceneObject> _newDot;
    const CostumeShopRedDotFlagRepo* _costumeShopRedDotFlagRepo = nullptr;
};

}
