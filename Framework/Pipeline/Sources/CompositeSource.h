#pragma once

#include <unordered_map>
#include <vector>

#include "Framework/Pipeline/Sources/SourceHold.h"

namespace Nimb::Framework {

// Several sources, of which the first one that knows a value gives it.
class CompositeSource : public ISource {
public:
    void Add(SourceHold source) { _sources.push_back(std::move(source)); }

    bool TryConnect(const PlugDef& plugDef, IPipeEntrance<>& entrance) override;
    void Connect(const PlugDef& plugDef, IPipeEntrance<>& entrance) override;
    void Disconnect(const PlugDef& plugDef, IPipeEntrance<>& entrance) override;

private:
    std::vector<SourceHold> _sources;
    std::unordered_map<const IPipeEntrance<>*, Handle<ISource>> _sourceMap;
};

}
