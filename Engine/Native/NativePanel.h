#pragma once

#include <functional>
#include <string>
#include <vector>

#include "Engine/Objects/Component.h"
#include "Engine/Objects/Fwd.h"

namespace Nimb::Engine {

// A window of the device in front of the whole game. It stays over a change of scenes.
class NativePanel : public Component {
public:
    enum class Then { Close, StayOpen };
    struct Choice {
        std::string Label;
        std::function<void()> Choose;
        NativePanel::Then Then = Then::Close;
    };

    // The first choice stands out.
    static NativePanel& Open(const std::string& title, const std::string& message, const std::vector<Choice>& choices);
    static bool IsAnyOpen();
    void Close();

    void OnAwake() override;
    void OnUpdate() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<NativePanel>&) {}
};

}
