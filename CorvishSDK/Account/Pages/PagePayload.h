/*
 * Turns the JSON inside a page's request into a typed record.
 */
#pragma once

#include "CorvishSDK/Account/Pages/PageMessages.h"
#include "CorvishSDK/Core/Log.h"
#include "Engine/Records/Json.h"

namespace Nimb::CorvishSDK {

// Nothing for a payload that is no such record.
template <class T>
std::optional<T> ReadPayload(const CorvishRequest& request) {
    try {
        // An empty payload gives nothing without a warning, while a malformed one is logged with
        // its action.
        if (!request.payload.empty()) return Json::Read<T>(request.payload);
    } catch (const FormatException& error) {
        Log::W("[Quintarel.CorvishLogin] " + request.action + ": " + error.Message());
    }
    return std::nullopt;
}

}
