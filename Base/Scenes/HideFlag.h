#pragma once

#include "Base/Scenes/Fwd.h"
#include "Base/Types/ObjectSetFlag.h"

namespace Nimb::Base {

// Its target is inactive while anybody wants it hidden.
class HideFlag {
public:
    explicit HideFlag(SceneObject& target);

    // Return whether the target appeared or vanished.
    bool Set(const FlagOwner& key);
    bool Unset(const FlagOwner& key);
    void ResetVisibility();
    explicit operator bool() const { return static_cast<bool>(_flag); }
    std::string Owners() const { return _flag.ToString(); }

private:
    Handle<SceneObject> _target;
    ObjectSetFlag _flag;
};

// Types of their own, so that a container can tell them apart.
struct UICameraHideFlag : Object, HideFlag {
    explicit UICameraHideFlag(Camera& camera);
};
struct WorldCameraHideFlag : Object, HideFlag {
    explicit WorldCameraHideFlag(Camera& camera);
};

struct IVisibleFlag {
    virtual ~IVisibleFlag() = default;
    virtual void SetShow(const FlagOwner& key) = 0;
    virtual void UnsetShow(const FlagOwner& key) = 0;
    virtual void SetHide(const FlagOwner& key) = 0;
    virtual void UnsetHide(const FlagOwner& key) = 0;
};

// Its target is active while somebody wants it shown and nobody wants it hidden.
class VisibleFlag : public IVisibleFlag {
public:
    explicit VisibleFlag(SceneObject& target);

    void SetShow(const FlagOwner& key) override { ResetVisibilityIf(_showFlag.Set(key)); }
    void UnsetShow(const FlagOwner& key) override { ResetVisibilityIf(_showFlag.Unset(key)); }
    void SetHide(const FlagOwner& key) override { ResetVisibilityIf(_hideFlag.Set(key)); }
    void UnsetHide(const FlagOwner& key) override { ResetVisibilityIf(_hideFlag.Unset(key)); }
    void ResetVisibility();

private:
    void ResetVisibilityIf(bool hasChanged) {
        if (hasChanged) ResetVisibility();
    }

    Handle<SceneObject> _target;
    ObjectSetFlag _showFlag;
    ObjectSetFlag _hideFlag;
};

}
