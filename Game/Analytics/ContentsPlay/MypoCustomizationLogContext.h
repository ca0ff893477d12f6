#pragma once

#include <functional>

#include "Game/Analytics/ContentsPlay/ContentsPlayPlugins.h"

namespace Nimb::Game {

// Lives with the popup in which players dress their own Pipo, which is no mode. Here the first word on the outcome
// counts; without any, the play stays open.
class MypoCustomizationLogContext : public Object, public IContentsCustomDetailTypeApplier, public IDisposable {
public:
    using Interfaces = Types<IContentsCustomDetailTypeApplier, IDisposable>;

    explicit MypoCustomizationLogContext(ForceQuittedContentsInfoLogRegistry& registry) : _registry(registry) {}
    void WriteStartTime();
    void Set(ContentsCustomDetailType type) override;
    // The play ends now, and whoever gets this says later that it went so. Until then it stays open.
    std::function<void()> EndAs(ContentsCustomDetailType type);
    void Dispose() override;

private:
    ForceQuittedContentsInfoLogRegistry& _registry;
    std::optional<DateTime> _startTime;
    std::optional<ContentsCustomDetailType> _type;
};

// Tells of all plays that were open when the last process ended.
class ForceQuittedContentsLogService : public Object {
public:
    explicit ForceQuittedContentsLogService(ForceQuittedContentsInfoLogRegistry& registry) : _registry(registry) {}
    void TryWrite();

private:
    ForceQuittedContentsInfoLogRegistry& _registry;
};

}
