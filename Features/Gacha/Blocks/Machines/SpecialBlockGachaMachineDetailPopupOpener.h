#pragma once

#include "Base/Types/BlockKeys.h"
#include "Engine/Tasks/Task.h"
#include "Features/Gacha/Fwd.h"

namespace Nimb::Game {

// Shows one machine in large, where the player draws.
class SpecialBlockGachaMachineDetailPopupOpener : public Object {
public:
    SpecialBlockGachaMachineDetailPopupOpener(Framework::PopupOpener& popupOpener, Framework::ILoadingFlag& loadingFlag,
                                              const SpecialBlockGachaMachineTable& machines, Container& container)
        : _popupOpener(popupOpener), _loadingFlag(loadingFlag), _machines(machines), _container(container) {}

    // Ends when the player has left it.
    Task<> PromptAsync(SpecialBlockMachineKey machine);

private:
    // Null when there is none.
    Task<Sprite*> LoadBackgroundAsync(std::string address);

    Framework::PopupOpener& _popupOpener;
    Framework::ILoadingFlag& _loadingFlag;
    const SpecialBlockGachaMachineTable& _machines;
    Container& _container;
};

}
