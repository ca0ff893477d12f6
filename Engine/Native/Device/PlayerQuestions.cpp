#include "Engine/Native/Device/PlayerQuestions.h"

#include "Engine/Tasks/Await.h"

namespace Nimb::Engine {

Task<AppReview::ErrorCode> AppReview::RequestFlowAsync() {
    co_await NextFrame();
    co_return ErrorCode::NoError;
}

Task<AppReview::ErrorCode> AppReview::LaunchFlowAsync() { return RequestFlowAsync(); }

void UserConsent::Update(Answered answered) {
    RunOnMainThread([answered = std::move(answered)] { answered(std::nullopt); });
}

void UserConsent::ShowFormIfRequired(Answered answered) { Update(std::move(answered)); }

}
