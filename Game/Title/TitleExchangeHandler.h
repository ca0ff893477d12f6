#pragma once

#include "Framework/System/IPrompt.h"
#include "Game/Title/Fwd.h"
#include "Network/Requests/ISender.h"

namespace Nimb::Game {

// Speaks for requests that fail while the title is shown.
class TitleExchangeHandler : public Object, public IRetryHandler, public IExchangeEventListener {
public:
    explicit TitleExchangeHandler(IPrompt& prompt) : _prompt(prompt) {}

    Task<bool> ConfirmRetry(int retryCount) override;
    Task<> BeforeKick(std::exception_ptr exception, Guid requestId) override;

private:
    Task<> PromptServerErrorAsync(std::string detail, Guid requestId);

    IPrompt& _prompt;
};

namespace TitlePatchUtils {

// "1023B", "12KB" or "4MB".
std::string FormatPatchSize(std::uint64_t sizeInByte);

}

}
