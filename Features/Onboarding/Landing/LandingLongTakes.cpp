/*
 * Registers the two landing films as components and lets callers wait for a pause by polling the
 * director.
 */
#include "Features/Onboarding/Landing/LandingLongTakes.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Await.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<LandingLongTake_Initial> registeredLandingLongTake_Initial;
const RegisterComponent<LandingLongTake_Complete> registeredLandingLongTake_Complete;
}

Task<> LandingLongTake::WaitForPauseAsync() const {
    // Captures the director and not this, so the wait does not depend on the take, and a director
    // that has gone ends it.
    return WaitWhile([director = Director] { return director && director->IsPlaying(); });
}

void LandingLongTake_Complete::Describe(ComponentRecord<LandingLongTake_Complete>& record) {
    using Self = LandingLongTake_Complete;
    record.Extends<LandingLongTake>();
    record.Fields<&Self::CutsceneReceiver, &Self::AfterDialogueLabel>();
}

}
