#pragma once

#include "Base/Types/ObjectSetFlag.h"
#include "Framework/System/Fwd.h"

namespace Nimb::Framework {

// The back key is dead while anybody ignores it and nobody mutes that.
class BackKeyIgnoreFlag : public Object {
public:
    void Set(const FlagOwner& key) { _flag.Set(key); }
    void Unset(const FlagOwner& key) { _flag.Unset(key); }
    void SetMute(const FlagOwner& key) { _muteFlag.Set(key); }
    void UnsetMute(const FlagOwner& key) { _muteFlag.Unset(key); }

    bool Get() const { return !_muteFlag && _flag; }
    explicit operator bool() const { return Get(); }
    // Who ignores it.
    std::string ToString() const override { return _flag.ToString(); }

private:
    ObjectSetFlag _flag;
    ObjectSetFlag _muteFlag;
};

}
