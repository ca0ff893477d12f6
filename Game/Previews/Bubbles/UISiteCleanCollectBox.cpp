/*
 * Plays the box's animations by setting triggers on its animator, whose names come with the
 * record's fields; the disabling one can also be put off by a delay.
 */
#include "Game/Previews/Bubbles/UISiteCleanCollectBox.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"

namespace Nimb::Game {

Task<> UISiteCleanCollectBox::PlayDisableAsync(float delay) {
    // The box may be gone before the delay ends, hence IfAlive around the wait.
    co_await IfAlive(*this, Delay(delay));
    PlayDisable();
}

void UISiteCleanCollectBox::Describe(ComponentRecord<UISiteCleanCollectBox>& record) {
    using Self = UISiteCleanCollectBox;
    record.Fields<&Self::CollectedDurationSec, &Self::_animator, &Self::_appearTrigger, &Self::_tapTrigger,
                  &Self::_collectedTrigger, &Self::_disableTrigger>();
    record.Operations<&Self::PlayAppear, &Self::PlayTap, &Self::PlayCollected, &Self::PlayDisable>();
}

namespace {
const RegisterComponent<UISiteCleanCollectBox> registeredUISiteCleanCollectBox;
}

}
