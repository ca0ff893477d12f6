/*
 * Runs the calls stored for a block, handing the occasion to operations that declare exactly its
 * type.
 */
#include "Features/PipoControl/Triggers/BlockEvent.h"

#include "Engine/Records/ValueForms.h"
#include "Features/PipoControl/Character/PipoCharacterController.h"

namespace Nimb::Game {

BlockTouch::BlockTouch(PipoCharacterController* pipo, bool isLocalPlayer) : Pipo(pipo), IsLocalPlayer(isLocalPlayer) {}

void BlockEvent::Invoke(PipoCharacterController* pipo, bool isLocalPlayer) const {
    BlockTouch touch(pipo, isLocalPlayer);
    Invoke(touch);
}

// The type must match exactly: an operation that takes a BlockTouch* gets no argument from a
// CollisionTriggerParams occasion, though that derives from it. Calls without a match still run
// with their stored argument.
void BlockEvent::Invoke(const std::type_info& parameter, Object& argument) const {
    // The block may go with one of them.
    for (StoredCall call : std::vector(_calls)) {
        const ComponentOperation* operation =
            call.Target ? call.Target->Class().FindOperation(call.Operation) : nullptr;
        const bool wantsArgument = operation && operation->Parameter && *operation->Parameter == parameter;
        if (wantsArgument) call.Argument = Handle<Object>(argument);
        call.Run();
    }
}

void BlockEvent::Describe(Record<BlockEvent>& record) { record.Field("calls", &BlockEvent::_calls); }

}
