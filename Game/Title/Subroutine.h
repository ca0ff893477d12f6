#pragma once

#include <optional>
#include <string>

#include "Engine/Core/Errors.h"
#include "Engine/Core/Object.h"
#include "Engine/Tasks/Task.h"
#include "Game/Title/Fwd.h"

namespace Nimb::Game {

// What the title shows while a step runs.
class TitleStep : public Object {
public:
    // Asked in each frame.
    virtual std::string GetLoadingStatusText() const = 0;
    // From 0 to 1. Only steps that have one make the progress bar appear.
    virtual std::optional<float> Progress() const { return std::nullopt; }

protected:
    // A step whose title has gone must not go on behind the next one.
    void StopWhenGone() const {
        if (!IsAlive()) throw OperationCancelledException();
    }
};

// One step on the way into the game. Runs once.
template <class T = void>
class ISubroutine : public TitleStep {
public:
    virtual Task<T> RunAsync() = 0;
};

// After these the game begins anew without another word.
struct KnownTitleSceneException : Exception {
    using Exception::Exception;
};
struct SubroutineNotEnoughDiskSpaceException : KnownTitleSceneException {
    SubroutineNotEnoughDiskSpaceException() : KnownTitleSceneException("There is no space for the game's data.") {}
};
struct ProvisioningFailedException : KnownTitleSceneException {
    ProvisioningFailedException() : KnownTitleSceneException("The servers did not say where to go.") {}
};
// There is no way on.
struct SubroutineDeadEndException : Exception {
    SubroutineDeadEndException() : Exception("The account exists and yet it does not.") {}
};

}
