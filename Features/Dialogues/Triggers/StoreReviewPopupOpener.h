#pragma once

#include "Features/Dialogues/Fwd.h"
#include "Game/Interruptions/OneShotInterruptionHandler.h"

namespace Nimb::Game {

class CommonPopupOpener;

// Asks players whether they want to tell others of the game.
class StoreReviewPopupOpener : public IOneShotInterruptionEvent {
public:
    explicit StoreReviewPopupOpener(CommonPopupOpener& commonPopupOpener) : _commonPopupOpener(commonPopupOpener) {}

    Task<> PlayAsync() const override;

private:
    CommonPopupOpener& _commonPopupOpener;
};

}
