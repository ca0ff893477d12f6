/*
 * Declares the flow that shows the creator license after the challenge has been built. Callers go
 * through the interface and can only reserve the popup, while PlayAsync is there for the reserved
 * event.
 */
#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Features/CreatorStudio/Fwd.h"
#include "Game/Openers/BuildMode.h"

namespace Nimb::Game {

class CreatorChallengeBuildAfterFlow : public Object, public ICreatorChallengeBuildAfterFlow {
public:
    using Interfaces = Types<ICreatorChallengeBuildAfterFlow>;

    CreatorChallengeBuildAfterFlow(Framework::PopupOpener& popupOpener, const RecordCollection& recordCollection,
                                   InterruptionManager& interruptions)
        : _popupOpener(popupOpener), _recordCollection(recordCollection), _interruptions(interruptions) {}

    // Returns at once; the popup comes later, through the interruption manager.
    void Reserve() override;
    // Ends when the player has seen it.
    Task<> PlayAsync() const;

private:
    Framework::PopupOpener& _popupOpener;
    const RecordCollection& _recordCollection;
    InterruptionManager& _interruptions;
};

}
