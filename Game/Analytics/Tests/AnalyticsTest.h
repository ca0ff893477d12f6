#pragma once

#include "CorvishSDK/Core/Tests/SdkTest.h"
#include "CorvishSDK/Telemetry/LogProcessor.h"
#include "Data/Preferences/PreferenceCollection.h"
#include "Game/Analytics/Fwd.h"

namespace Nimb::Game {

using testing::HasSubstr;

// Reads what would go to the log service.
class AnalyticsTest : public CorvishSDK::SdkTest {
protected:
    ~AnalyticsTest() override { account.reset(); }

    // Name and properties of each event, one a line.
    static std::string TakeEvents() {
        std::string all;
        while (const auto event = CorvishSDK::LogProcessor::Queue().TryDequeue()) {
            std::string json;
            (*event)->SerializeToJson(json);
            const std::size_t name = json.rfind("\"event\": ");
            all += json.substr(name, json.size() - name - 1) + "\n";
        }
        return all;
    }

    std::unique_ptr<PreferenceCollection> account = std::make_unique<PreferenceCollection>(Mid("me"));
};

}
