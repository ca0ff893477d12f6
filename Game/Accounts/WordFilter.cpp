/*
 * Sends a chat text to the word filter service and returns its parsed answer. PostAsync writes the
 * request as JSON and hands it to AskFilterAsync, which posts it, waits for the transfer and reads
 * the body into a Response. A failed transfer becomes an IoException, which PostAsync logs and
 * passes on to its caller.
 */
#include "Game/Accounts/WordFilter.h"

#include "Base/Types/DebugLogger.h"
#include "CorvishSDK/Core/ServerEndPoint.h"
#include "Engine/Records/Json.h"
#include "Engine/Web/WebRequest.h"

namespace Nimb::Game::ApiCallMsgWordFilterChat {

namespace {

constexpr DebugLogger wordFilterLogger("CorvishHttpClient");
constexpr double timeoutSeconds = 20;

Task<Response> AskFilterAsync(std::string json) {
    WebRequest request{.Url = CorvishSDK::ServerEndPoint::WordFilter() + "/filter/chat", .Method = "POST"};
    request.Headers = {{"X-API-KEY", ""}, {"X-API-SECRET", ""}, {"Accept", "application/json"}};
    request.Body = std::move(json);
    request.ContentType = "application/json";
    request.Timeout = timeoutSeconds;
    const WebTransfer transfer(std::move(request));
    co_await transfer.WaitAsync();
    // An error that it explains finds no bad words either.
    if (transfer.Result() != WebResult::Success) throw IoException(transfer.Error());
    co_return Json::Read<Response>(transfer.Body());
}

}

void Request::Describe(Record<Request>& record) {
    using Self = Request;
    // These strings are the keys in the JSON, so a member can be renamed freely while its string
    // must stay as the service expects it.
    record.Field("language", &Self::language);
    record.Field("text", &Self::text);
    record.Field("allow_special_char", &Self::allow_special_char);
    record.Field("dictsets", &Self::dictsets);
}

void Response::Describe(Record<Response>& record) {
    using Self = Response;
    record.Field("code", &Self::code);
    record.Field("msg", &Self::msg);
    record.Field("filtered_words", &Self::filtered_words);
    record.Field("masked_text", &Self::masked_text);
}

Task<Response> PostAsync(Request request) {
    try {
        // The await has to stand inside the try block. If the task were handed on without it, a
        // failed transfer would pass the handler below unlogged.
        co_return co_await AskFilterAsync(Json::Write(request));
    } catch (const Exception&) {
        wordFilterLogger.Exception(std::current_exception());
        throw;
    }
}

}
