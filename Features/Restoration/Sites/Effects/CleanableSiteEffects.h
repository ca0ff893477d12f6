/*
 * Ties the visibility of the effects over cleanable sites to a flag with owners. Whoever asks does
 * so by a key and withdraws by the same key, and the flag acts on the object that carries the
 * effect root. The behaviour at the end asks while it is enabled.
 */
#pragma once

#include "Base/Scenes/HideFlag.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/Restoration/Fwd.h"
#include "Framework/System/WhileEnabled.h"

// What shines over all sites that can be cleaned is seen while some part of the interface asks for it.
namespace Nimb::Game {

struct ICleanableSiteEffectVisibleFlag : IVisibleFlag {};

class CleanableSiteEffectVisibleFlag : public Object, public ICleanableSiteEffectVisibleFlag {
public:
    using Interfaces = Types<ICleanableSiteEffectVisibleFlag>;

    // The name has to equal the id under which the installer binds the root.
    explicit CleanableSiteEffectVisibleFlag(Named<Transform, "CleanableSiteEffectRoot"> target)
        : _flag(target->Owner()) {}

    void SetShow(const FlagOwner& key) override { _flag.SetShow(key); }
    void UnsetShow(const FlagOwner& key) override { _flag.UnsetShow(key); }
    void SetHide(const FlagOwner& key) override { _flag.SetHide(key); }
    void UnsetHide(const FlagOwner& key) override { _flag.UnsetHide(key); }

private:
    VisibleFlag _flag;
};

class ShowCleanableSiteEffectBehaviour
    : public Framework::WhileEnabled<ICleanableSiteEffectVisibleFlag, &ICleanableSiteEffectVisibleFlag::SetShow,
                                     &ICleanableSiteEffectVisibleFlag::UnsetShow> {};

}
