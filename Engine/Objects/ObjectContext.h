#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Injection/Container.h"
#include "Engine/Objects/Component.h"

namespace Nimb::Engine {

// The services of one object and of all below it. They tick with the frame, and end after everything that may use them.
class ObjectContext : public Component {
public:
    // Once, before anything else. The parent outlives the object.
    void Begin(Container& parent);
    Container& GetContainer() const { return *_container; }
    // When all is bound.
    void Start();

    void OnDestroy() override;

private:
    Engine::Owned<Container> _container;
    Subscriptions _hooks;
};

}
