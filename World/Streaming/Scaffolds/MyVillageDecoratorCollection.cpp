/*
 * Switches a list of decorators on and off together and keeps a flag for the state they are in.
 * Decorate and Undecorate refuse a call that would not change the flag, flip it, and hand a member
 * function pointer to ForEach, which calls it on the components in the order they were added.
 * OnDestroy switches off what is still on.
 */
#include "World/Streaming/Scaffolds/MyVillageDecoratorCollection.h"

#include "Base/Types/DebugLogger.h"
#include "Engine/Core/Log.h"

namespace Nimb::Game {

namespace {

constexpr DebugLogger myVillageDecoratorLogger("MyVillageDecoratorCollection");

}

void MyVillageDecoratorCollection::Decorate() {
    if (_isDecorated) return myVillageDecoratorLogger.Error(this, "이미 활성화된 상태입니다.");
    _isDecorated = true;
    ForEach(&IMyVillageDecorator::Decorate);
}

void MyVillageDecoratorCollection::Undecorate() {
    if (!_isDecorated) return myVillageDecoratorLogger.Error(this, "이미 비활성화된 상태입니다.");
    _isDecorated = false;
    ForEach(&IMyVillageDecorator::Undecorate);
}

void MyVillageDecoratorCollection::ForEach(void (IMyVillageDecorator::*operation)()) {
    for (const Handle<Component>& component : _decorators) {
        RunLogged([&] {
            auto* decorator = dynamic_cast<IMyVillageDecorator*>(component.Get());
            // Thrown inside RunLogged, so a component of the wrong type is reported like a
            // decorator that fails and does not stop the loop.
            if (!decorator) throw InvalidCastException("This does not decorate the player's village.");
            (decorator->*operation)();
        });
    }
}

void MyVillageDecoratorCollection::OnDestroy() {
    if (_isDecorated) Undecorate();
}

void MyVillageDecoratorCollection::Describe(ComponentRecord<MyVillageDecoratorCollection>& record) {
    record.Fields<&MyVillageDecoratorCollection::_decorators>();
}

}
