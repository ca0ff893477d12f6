#pragma once

#include <functional>
#include <optional>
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

    // The first choice stands out. The last one leaves, and the back key takes it.
    static NativePanel& Open(const std::string& title, const std::string& message, const std::vector<Choice>& choices);
    static bool IsAnyOpen();
    void Close();
    // For a question that costs money.
    void KeepFromHastyTaps();

    void OnEnable() override;
    void OnUpdate() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<NativePanel>&) {}

private:
    void Take(const Choice& choice);

    std::optional<Choice> _leave;
};

}
