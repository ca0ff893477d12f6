#pragma once

#include "Engine/Core/Object.h"
#include "Framework/Pipeline/Defs/PipelineDef.h"
#include "Framework/Pipeline/Links/IPipeEntrance.h"

namespace Nimb::Framework {

// Knows values, and pushes those that a plug names: once when it is connected, or at every change as well. The entrance
// hears OnConnect before its first value and OnDisconnect when it is disconnected.
struct ISource : Object {
    // False when it does not know the value.
    virtual bool TryConnect(const PlugDef& plugDef, IPipeEntrance<>& entrance) = 0;
    // Throws when it does not know the value.
    virtual void Connect(const PlugDef& plugDef, IPipeEntrance<>& entrance) = 0;
    virtual void Disconnect(const PlugDef& plugDef, IPipeEntrance<>& entrance) = 0;
};

// The one that every view is connected to, whatever else it shows.
struct IGlobalSource : ISource {};

}
