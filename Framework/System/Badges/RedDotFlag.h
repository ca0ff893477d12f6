#pragma once

#include <vector>

#include "Engine/Core/Event.h"
#include "Engine/Injection/Hooks.h"
#include "Framework/System/Fwd.h"

// What is behind the red dots on buttons and tabs.
namespace Nimb::Framework {

struct IRedDotFlag {
    virtual ~IRedDotFlag() = default;
    virtual bool Value() const = 0;

    // The new value.
    Event<bool> OnChange;
};

enum class RedDotNotify { IfChanged, Always };

// Each feature derives its own.
class RedDotFlag : public Object, public IRedDotFlag {
public:
    bool Value() const override { return _value; }
    // Tells nobody.
    void SetValue(bool value) { _value = value; }
    void SetValueAndNotify(bool value, RedDotNotify notify = RedDotNotify::IfChanged);

private:
    bool _value = false;
};

// On while any of its members is, which may be groups as well.
class RedDotFlagGroup : public Object, public IRedDotFlag, public IDisposable {
public:
    explicit RedDotFlagGroup(std::vector<IRedDotFlag*> flags);

    bool Value() const override { return _value; }
    void SetValue(bool newFlag);
    void Refresh();
    bool CalcFlag() const;
    void Dispose() override { _subscriptions.Dispose(); }

private:
    std::vector<IRedDotFlag*> _flags;
    Subscriptions _subscriptions;
    bool _value = false;
};

}
