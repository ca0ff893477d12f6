/*
 * Derives moments and spans from UTC times, spans and the states of regenerating currencies. None
 * of the Process methods asks for the current time itself: they work from their input, and one
 * also from a setting in its definition. Those that end in a TimerPipe or a RepeatedTimerPipe
 * leave the timing to that pipe.
 */
#include "Base/Records/RegenCurrencyState.h"
#include "Base/Types/UtcFromTo.h"
#include "Framework/Pipeline/Links/TimerPipe.h"
#include "Framework/Pipeline/Processors/Processor.h"

// Spans of time, and currencies that come back by themselves.
namespace Nimb::Framework {

namespace {

struct IsPassedProcessorDef : ProcessorDef {};
struct IsPassedProcessor : Processor<IsPassedProcessorDef, TimerPipe, UtcTime, UtcFromTo> {
    UtcTime Process(UtcTime time) const { return time; }
    // A span counts by its end alone: 10:00 to 12:00 gives 12:00.
    UtcTime Process(const UtcFromTo& span) const { return span.To(); }
};
const RegisterProcessor<IsPassedProcessor> registeredIsPassedProcessor;

enum class FromOrTo { From, To };
struct SplitFromToProcessorDef : ProcessorDef {
    // The type is qualified because the member has the same name, which would otherwise change its
    // meaning within the struct. Left unset, it selects the start.
    Framework::FromOrTo FromOrTo = FromOrTo::From;
    static void Describe(auto& record) { record.Field("FromOrTo", &SplitFromToProcessorDef::FromOrTo); }
};
struct SplitFromToProcessor : Processor<SplitFromToProcessorDef, PipeExit<UtcTime>, UtcFromTo> {
    UtcTime Process(const UtcFromTo& span) const { return Def.FromOrTo == FromOrTo::To ? span.To() : span.From; }
};
const RegisterProcessor<SplitFromToProcessor> registeredSplitFromToProcessor;

struct RegenCurrencyIsFullProcessorDef : ProcessorDef {};
struct RegenCurrencyIsFullProcessor : Processor<RegenCurrencyIsFullProcessorDef, TimerPipe, RegenCurrencyState> {
    UtcTime Process(const RegenCurrencyState& state) const { return state.CalculateTimeToHaveTargetCount(state.Max); }
};
const RegisterProcessor<RegenCurrencyIsFullProcessor> registeredRegenCurrencyIsFullProcessor;

struct RegenCurrencyToPeriodTimeProcessorDef : ProcessorDef {};
struct RegenCurrencyToPeriodTimeProcessor
    : Processor<RegenCurrencyToPeriodTimeProcessorDef, RepeatedTimerPipe, RegenCurrencyState> {
    RepeatedTime Process(const RegenCurrencyState& state) const { return {state.LastUpdateTime, state.GeneratePeriod}; }
};
const RegisterProcessor<RegenCurrencyToPeriodTimeProcessor> registeredRegenCurrencyToPeriodTimeProcessor;

// From when it was empty until it is full.
struct RegenCurrencyToUtcFromToProcessorDef : ProcessorDef {};
struct RegenCurrencyToUtcFromToProcessor
    : Processor<RegenCurrencyToUtcFromToProcessorDef, PipeExit<UtcFromTo>, RegenCurrencyState> {
    UtcFromTo Process(const RegenCurrencyState& state) const {
        const Milliseconds period = state.GeneratePeriod;
        // The second value is a length, not a moment. With a period of 5 minutes, Remain 3, Max 10
        // and a last update at 12:00, the span starts 15 minutes earlier at 11:45 and lasts 50
        // minutes, until 12:35. That is 35 minutes after the update, one period for each of the 7
        // still missing.
        return {state.LastUpdateTime - period * state.Remain, period * state.Max};
    }
};
const RegisterProcessor<RegenCurrencyToUtcFromToProcessor> registeredRegenCurrencyToUtcFromToProcessor;

}

}
