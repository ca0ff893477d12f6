/*
 * Gives an object a container of its own under a parent's: Begin makes it, Start starts it and
 * ties its ticks to those of Templates, and OnDestroy takes it down.
 */
#include "Engine/Objects/ObjectContext.h"

#include "Engine/Objects/Destruction.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Tasks/Flow.h"

namespace Nimb::Engine {

void ObjectContext::Begin(Container& parent) {
    _container = MakeOwned<Container>(&parent);
    _container->SetLifetime(std::make_shared<Lifetime>(parent.GetLifetime()));
}

void ObjectContext::Start() {
    _container->Start();
    _hooks += Templates::OnTick().Subscribe([this] { _container->Tick(); });
    _hooks += Templates::OnLateTick().Subscribe([this] { _container->LateTick(); });
}

void ObjectContext::OnDestroy() {
    _hooks.Dispose();
    // The ticks have stopped by now. The container is null if Begin was not called.
    if (_container) _container->GetLifetime()->End();
    // Whatever was injected may use the services up to its own end.
    Destruction::LeaveLast(*this);
    if (_container) _container->Dispose();
}

}
