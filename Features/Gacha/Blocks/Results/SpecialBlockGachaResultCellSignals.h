#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Objects/Component.h"
#include "Engine/Timelines/Signals.h"

namespace Nimb::Game {

// Says what happens to a box now.
class SpecialBlockGachaResultCellSignalAsset : public SignalAsset {
public:
    enum class ActionType { Focused, Open };

    ActionType Action = ActionType::Focused;
    // In the order of the result.
    int Index = 0;
    static void Describe(Record<SpecialBlockGachaResultCellSignalAsset>& record);
};

// Stands beside the director.
class SpecialBlockGachaResultCellSignalReceiver : public Component, public INotificationReceiver {
public:
    Event<SpecialBlockGachaResultCellSignalAsset::ActionType, int> OnReceivedSignal;

    void OnNotify(const Notification& notification) override;
    static void Describe(ComponentRecord<SpecialBlockGachaResultCellSignalReceiver>&) {}
};

}
