#pragma once

#include <string>

#include "CorvishSDK/Account/Rest/BaseResponse.h"
#include "Engine/Records/Json.h"
#include "Engine/Tasks/Task.h"

// Calls of the account service. Only for source files, since it brings the JSON headers along.
namespace Nimb::CorvishSDK::APIRequest {

struct Answer {
    BaseResponse Head;
    std::string Body;
};

// Adds what all requests carry. The path begins with a slash.
Task<Answer> SendAsync(std::string path, std::string json);
void ReportUnreadable(const std::string& reason);

// The response always comes. Without a sound answer of the service it carries only a code that says so.
template <class Response, class Request>
Task<Response> RunAsync(std::string path, const Request& request) {
    const Answer answer = co_await SendAsync(std::move(path), Json::Write(request));
    Response response;
    static_cast<BaseResponse&>(response) = answer.Head;
    if (!answer.Head.success()) co_return response;
    try {
        response = Json::Read<Response>(answer.Body);
        response.httpStateCode = answer.Head.httpStateCode;
    } catch (const FormatException& error) {
        // Such as the page of a network that wants its own login first.
        ReportUnreadable(error.Message());
        response = Response();
        response.httpStateCode = answer.Head.httpStateCode;
        response.code = ResponseCode::ResponseIsEmpty;
    }
    co_return response;
}

}
