#pragma once

#include <iterator>

#include "Base/Scenes/Fwd.h"
#include "Engine/Objects/Transform.h"

namespace Nimb::Base {

// The direct children from the first to the last. It looks again at each step, so children that leave meanwhile let it
// skip others; whoever takes them away goes in reverse.
class TransformEnumerable {
public:
    explicit TransformEnumerable(const Transform& parent) : _parent(parent) {}

    struct Enumerator {
        Transform& operator*() const { return Parent.GetChild(Index); }
        Enumerator& operator++() {
            ++Index;
            return *this;
        }
        bool operator==(std::default_sentinel_t) const { return Index >= Parent.ChildCount(); }

        const Transform& Parent;
        int Index = 0;
    };
    Enumerator begin() const { return {_parent}; }
    std::default_sentinel_t end() const { return {}; }

private:
    const Transform& _parent;
};

// From the last to the first.
class TransformReverseEnumerable {
public:
    explicit TransformReverseEnumerable(const Transform& parent) : _parent(parent) {}

    struct Enumerator {
        Transform& operator*() const { return Parent.GetChild(Index); }
        Enumerator& operator++() {
            --Index;
            return *this;
        }
        bool operator==(std::default_sentinel_t) const { return Index < 0; }

        const Transform& Parent;
        int Index;
    };
    Enumerator begin() const { return {_parent, _parent.ChildCount() - 1}; }
    std::default_sentinel_t end() const { return {}; }

private:
    const Transform& _parent;
};

inline TransformEnumerable AsEnumerable(const Transform& parent) { return TransformEnumerable(parent); }
inline TransformReverseEnumerable AsReverseEnumerable(const Transform& parent) {
    return TransformReverseEnumerable(parent);
}

}
