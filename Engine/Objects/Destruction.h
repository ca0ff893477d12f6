#pragma once

#include <vector>

#include "Engine/Objects/EngineObject.h"
#include "Engine/Objects/Fwd.h"

namespace Nimb::Engine {

// What is to be destroyed at the end of the frame.
class Destruction {
public:
    static Destruction& Instance();

    void Add(Object& object) { _pending.emplace_back(object); }
    void AddLater(EngineObject& object, double seconds);
    // Also takes what the hooks of the destroyed destroy in turn.
    void Run();
    void DestroyNow(Object& object);
    // Tells all other components of a dying object and below it of their end first.
    static void LeaveLast(Component& component);

private:
    struct Delayed {
        Handle<EngineObject> object;
        double time;
    };

    std::vector<Handle<Object>> _pending;
    std::vector<Delayed> _delayed;
    // Their dead components are still to be taken out of their lists.
    std::vector<Handle<SceneObject>> _thinned;
};

}
