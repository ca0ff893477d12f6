#pragma once

#include <array>
#include <vector>

#include "Engine/Objects/Component.h"

namespace Nimb::Engine {

// The running components whose class overrides a per-frame hook, in the order in which they began to run.
class ComponentLists {
public:
    enum Hook { Update, FixedUpdate, LateUpdate };

    static ComponentLists& Instance();

    void Add(Component& component);
    void Remove(Component& component);
    // Those that begin to run meanwhile are called from the next time on.
    void Call(Hook hook);
    // Calls the start hooks of all that have not had theirs, and of those that begin to run in the course of it.
    void CallStarts();

private:
    struct List {
        std::vector<Component*> components;
        std::size_t gaps = 0;
        bool isCalling = false;
    };

    static bool Overrides(const Component& component, Hook hook);
    static void Close(List& list, Hook hook);

    std::array<List, 3> _lists;
    std::vector<Handle<Component>> _toStart;
};

}
