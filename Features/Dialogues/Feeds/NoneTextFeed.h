/*
 * A feed for stories without text: each of its tasks is empty, so whoever awaits it has nothing to
 * wait for.
 */
#pragma once

#include "Base/Types/DebugLogger.h"
#include "Features/Dialogues/Feeds/ITextFeed.h"

namespace Nimb::Game {

// Shows nothing. Lines that come here nevertheless are logged.
class NoneTextFeed : public Engine::Object, public ITextFeed {
public:
    TextFeedType Type() const override { return TextFeedType::None; }
    Engine::Task<> PlayEnterAsync() override { return {}; }
    Engine::Task<> PlayExitAsync() override { return {}; }
    Engine::Task<> PresentAsync(std::string text) override {
        // The text is part of the message, which helps to find the story that sent it.
        Base::DebugLogger("NoneTextFeed").Error("NoneTextFeed 에 텍스트를 표시하려 시도했습니다: " + text);
        return {};
    }
    void Clear() override {}
};

}
