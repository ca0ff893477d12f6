#pragma once

#include "Base/Types/ObjectSetFlag.h"
#include "Framework/System/Fwd.h"

namespace Nimb::Framework {

// While anybody holds it, presses beside a touch layer are not sent again to what lies below.
class RedispatchPointerWhenOffLayerIgnoreFlag : public Object {
public:
    bool Get() const { return static_cast<bool>(_flag); }
    void Set(const FlagOwner& key) { _flag.Set(key); }
    void Unset(const FlagOwner& key) { _flag.Unset(key); }
    // For as long as the player drags something, which must not slip from his finger.
    Subscription HoldDragging(const FlagOwner& key) {
        Set(key);
        return Subscription([self = Handle(this), key] {
            if (self) self->Unset(key);
        });
    }
    bool Has(const FlagOwner& key) const { return _flag.IndexOf(key) >= 0; }

private:
    ObjectSetFlag _flag;
};

}
