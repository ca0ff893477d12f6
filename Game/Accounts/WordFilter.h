#pragma once

#include <string>
#include <vector>

#include "Engine/Records/Fwd.h"
#include "Engine/Tasks/Task.h"
#include "Game/Accounts/Fwd.h"

namespace Nimb::Game {

// What players write to each other is checked by the maker's filter before it is sent.
namespace ApiCallMsgWordFilterChat {

struct Request {
    std::string language, text;
    bool allow_special_char = true;
    std::vector<std::string> dictsets = {"default"};

    static void Describe(Record<Request>& record);
};

struct Response {
    int code = 0;
    std::string msg;
    std::vector<std::string> filtered_words;
    std::string masked_text;

    static void Describe(Record<Response>& record);
};

// Ends with an exception when the filter does not answer or answers something else.
Task<Response> PostAsync(Request request);

}

}
