/*
 * Ties the time a character is switched off to the life of an object, which ends it by Dispose or
 * by its destructor.
 */
#pragma once

#include "Engine/Core/Object.h"
#include "Features/PipoControl/Fwd.h"

namespace Nimb::Game {

// Parks the character while something else moves him.
class PipoCharacterLongTakeScope {
public:
    explicit PipoCharacterLongTakeScope(PipoCharacterController& pipo);
    ~PipoCharacterLongTakeScope() { Dispose(); }
    // A copy would switch him on again while the first scope still holds him.
    PipoCharacterLongTakeScope(const PipoCharacterLongTakeScope&) = delete;
    PipoCharacterLongTakeScope& operator=(const PipoCharacterLongTakeScope&) = delete;

    void Dispose();

private:
    // A handle, as he may be gone before the scope ends; Dispose then leaves him alone.
    Handle<PipoCharacterController> _pipo;
};

}
