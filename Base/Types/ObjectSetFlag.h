#pragma once

#include <string>
#include <vector>

#include "Base/Types/FlagOwner.h"
#include "Engine/Core/Event.h"

namespace Nimb::Base {

// On while anybody wants it on.
class ObjectSetFlag {
public:
    // Return whether the flag changed. Setting twice and unsetting what is not set are logged and change nothing.
    bool Set(const FlagOwner& key);
    bool Unset(const FlagOwner& key);
    // -1 when it is not there.
    int IndexOf(const FlagOwner& key) const;
    explicit operator bool() const { return !_flags.empty(); }
    // The owners, in the order in which they came.
    std::string ToString() const;

    Event<bool> OnFlagChanged;

private:
    std::vector<FlagOwner> _flags;
};

}
