#include "Game/Previews/Bubbles/UISiteCleanCollectBox.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"

namespace Nimb::Game {

Task<> UISiteCleanCollectBox::PlayDisableAsync(float delay) {
    co_await IfAlive(*this, Delay(delay));
    PlayDisable();
}

void UISiteCleanCollectBox::Describe(ComponentRecord<UISiteCleanCollectBox>& record) {
    record.Field<&UISiteCleanCollectBox::CollectedDurationSec>();
    record.Field<&UISiteCleanCollectBox::_animator>();
    record.Field<&UISiteCleanCollectBox::_appearTrigger>();
    record.Field<&UISiteCleanCollectBox::_tapTrigger>();
    record.Field<&UISiteCleanCollectBox::_collectedTrigger>();
    record.Field<&UISiteCleanCollectBox::_disableTrigger>();
    record.Operation("PlayAppear", &UISiteCleanCollectBox::PlayAppear);
    record.Operation("PlayTap", &UISiteCleanCollectBox::PlayTap);
    record.Operation("PlayCollected", &UISiteCleanCollectBox::PlayCollected);
    record.Operation("PlayDisable", &UISiteCleanCollectBox::PlayDisable);
}

namespace {
const RegisterComponent<UISiteCleanCollectBox> registeredUISiteCleanCollectBox;
}

}
