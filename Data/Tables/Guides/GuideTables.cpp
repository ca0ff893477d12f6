/*
 * Describes three kinds of guide and registers a table for each. Every guide needs a key and is
 * found by it, while a touch guide also holds a nested target with a description of its own.
 */
#include "Data/Tables/Guides/GuideTables.h"

namespace Nimb::Data {

void DragGuideInfo::Describe(Record<DragGuideInfo>& record) {
    using Self = DragGuideInfo;
    record.Field<&Self::Key>().With(TV::Key(), TV::Required());
    record.Fields<&Self::PointFrom, &Self::PointTo>();
    record.Field<&Self::PointerTemplate>().With(TV::CataloguedTemplate(), TV::Required());
    // Not required, unlike the pointer, so a drag guide can do without a preview.
    record.Field<&Self::DragPreviewTemplate>().With(TV::CataloguedTemplate());
    record.Fields<&Self::DragTarget, &Self::CompleteTrigger, &Self::AbortTrigger>();
}

void MessageGuideInfo::Describe(Record<MessageGuideInfo>& record) {
    using Self = MessageGuideInfo;
    record.Field<&Self::Key>().With(TV::Key(), TV::Required());
    record.Fields<&Self::MessageTextKey, &Self::MessagePlacement, &Self::AllowTouch>();
    // Zero is allowed and means no delay, while a negative number fails the check.
    record.Field<&Self::DelayMilliseconds>().With(TV::NonNegativeNum());
}

void TouchGuideTargetInfo::Describe(Record<TouchGuideTargetInfo>& record) {
    using Self = TouchGuideTargetInfo;
    record.Fields<&Self::Type, &Self::Id>();
}

void TouchGuideInfo::Describe(Record<TouchGuideInfo>& record) {
    using Self = TouchGuideInfo;
    record.Field<&Self::Key>().With(TV::Key(), TV::Required());
    // The target is a record within the row, read through the description of TouchGuideTargetInfo.
    record.Fields<&Self::Target>();
    record.Field<&Self::Template>().With(TV::CataloguedTemplate(), TV::Required());
    record.Fields<&Self::BackgroundTemplate, &Self::TargetOffset, &Self::GuideSize, &Self::MessageTextKey,
                  &Self::MessagePlacement>();
    record.Field<&Self::DelayMilliseconds>().With(TV::NonNegativeNum());
    // Must be written out in each row, although the member has a default.
    record.Field<&Self::UseTargetActionInvoke>().With(TV::Required());
}

const RegisterTable<TouchGuideTable> registeredTouchGuideTable("Trigger_TouchGuide");
const RegisterTable<DragGuideTable> registeredDragGuideTable("Trigger_DragGuide");
const RegisterTable<MessageGuideTable> registeredMessageGuideTable("Trigger_MessageGuide");

}
