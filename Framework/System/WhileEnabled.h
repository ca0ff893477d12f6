#pragma once

#include "Engine/Objects/ComponentRecord.h"
#include "Framework/System/Fwd.h"

namespace Nimb::Framework {

// The base of components that hold a flag while they are enabled.
template <class Flag, auto Hold = &Flag::Set, auto Release = &Flag::Unset>
class WhileEnabled : public Component {
public:
    void OnEnable() override {
        if (_flag) (_flag->*Hold)(*this);
    }
    void OnDisable() override {
        if (_flag) (_flag->*Release)(*this);
    }
    static void Describe(ComponentRecord<WhileEnabled>& record) { record.Inject(&WhileEnabled::_flag); }

private:
    Flag* _flag = nullptr;
};

}
