/*
 * When its object is destroyed, disposes the targets in list order and skips empty handles. The
 * list is filled through the record, as no code here adds to it.
 */
#include "Framework/Looks/Overlays/DisposeOnDestroyBehaviour.h"

#include "Engine/Objects/ComponentRecord.h"

namespace Nimb::Framework {

void DisposeOnDestroyBehaviour::OnDestroy() {
    for (const Handle<IDisposable>& target : _targets) {
        if (target) target->Dispose();
    }
}

void DisposeOnDestroyBehaviour::Describe(ComponentRecord<DisposeOnDestroyBehaviour>& record) {
    record.Fields<&DisposeOnDestroyBehaviour::_targets>();
}

namespace {
const RegisterComponent<DisposeOnDestroyBehaviour> registeredDisposeOnDestroyBehaviour;
}

}
