/*
 * Ends objects in two steps: handles read as null at once, and the memory goes when no hold is
 * left. The separate Life carries both counts and stays until the object and its last handle have
 * let go.
 */
#include "Engine/Core/Object.h"

#include <cassert>
#include <cstdio>
#include <cstdlib>

#include "Engine/Core/TypeName.h"

namespace Nimb::Engine {

void Life::ReleaseHold() {
    if (--_holds > 0 || !_deleteAfterHolds) return;
    // This runs the destructor, which may free this Life as well, so nothing here may touch a
    // member afterwards.
    delete _object;
}

Object::Object() : _life(new Life(*this)) {}

Object::~Object() {
    if (_life->_holds > 0) {
        std::fputs("An object was deleted under a coroutine that still runs on it; retire it instead.\n", stderr);
        std::abort();
    }
    _life->_alive = false;
    _life->ReleaseHandle();
}

void ThrowMissingObject(bool wasDestroyed) {
    throw MissingObjectException(wasDestroyed ? "The object was destroyed." : "The reference is not set.");
}

std::string Object::ToString() const { return TypeName(typeid(*this)); }

void Object::Retire(Object* object) {
    if (!object) return;
    Life& life = *object->_life;
    // Comes before the deletion, so that handles already read as null while derived destructors
    // run.
    life._alive = false;
    if (life._holds > 0) {
        life._deleteAfterHolds = true;
    } else {
        delete object;
    }
}

}
