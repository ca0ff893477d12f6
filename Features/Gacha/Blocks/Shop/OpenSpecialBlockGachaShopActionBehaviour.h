#pragma once

#include "Base/Scenes/Actions.h"
#include "Features/Gacha/Fwd.h"

namespace Nimb::Game {

// Lets any button of a template lead to the machines.
class OpenSpecialBlockGachaShopActionBehaviour : public ActionBehaviour {
public:
    void Execute() override;
    static void Describe(ComponentRecord<OpenSpecialBlockGachaShopActionBehaviour>& record);

private:
    SpecialBlockGachaShopPanelOpener* _shopPanelOpener = nullptr;
};

}
