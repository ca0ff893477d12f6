/*
 * Declares what opens the popup with the chances of one pool. It keeps only references to the
 * popup opener and the container, so both must outlive it.
 */
#pragma once

#include "Base/Types/BlockKeys.h"
#include "Engine/Tasks/Task.h"
#include "Features/Gacha/Fwd.h"

namespace Nimb::Game {

class SpecialBlockProbabilityInfoPopupOpener : public Object {
public:
    SpecialBlockProbabilityInfoPopupOpener(Framework::PopupOpener& popupOpener, Container& container)
        : _popupOpener(popupOpener), _container(container) {}

    // Ends when the chances of the pool are there.
    Task<> OpenAsync(SpecialBlockGachaPoolKey pool);

private:
    Framework::PopupOpener& _popupOpener;
    Container& _container;
};

}
