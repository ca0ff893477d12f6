#pragma once

#include "Base/Scenes/Actions.h"
#include "Features/Shop/Fwd.h"

namespace Nimb::Game {

class CostumeShopPanelOpener;

// Lets any button of a template lead to the shop for clothes.
class OpenCostumeShopActionBehaviour : public ActionBehaviour {
public:
    void Execute() override;
    static void Describe(ComponentRecord<OpenCostumeShopActionBehaviour>& record);

private:
    CostumeShopPanelOpener* _costumeShopPanelOpener = nullptr;
};

}
