#include "Data/Tables/Guides/GuideTables.h"

namespace Nimb::Data {

void DragGuideInfo::Describe(Record<DragGuideInfo>& record) {
    record.Field("Key", &DragGuideInfo::Key).With(TV::Key(), TV::Required());
    record.Field("PointFrom", &DragGuideInfo::PointFrom);
    record.Field("PointTo", &DragGuideInfo::PointTo);
    record.Field("PointerTemplate", &DragGuideInfo::PointerTemplate).With(TV::CataloguedTemplate(), TV::Required());
    record.Field("DragPreviewTemplate", &DragGuideInfo::DragPreviewTemplate).With(TV::CataloguedTemplate());
    record.Field("DragTarget", &DragGuideInfo::DragTarget);
    record.Field("CompleteTrigger", &DragGuideInfo::CompleteTrigger);
    record.Field("AbortTrigger", &DragGuideInfo::AbortTrigger);
}

void MessageGuideInfo::Describe(Record<MessageGuideInfo>& record) {
    record.Field("Key", &MessageGuideInfo::Key).With(TV::Key(), TV::Required());
    record.Field("MessageTextKey", &MessageGuideInfo::MessageTextKey);
    record.Field("MessagePlacement", &MessageGuideInfo::MessagePlacement);
    record.Field("AllowTouch", &MessageGuideInfo::AllowTouch);
    record.Field("DelayMilliseconds", &MessageGuideInfo::DelayMilliseconds).With(TV::NonNegativeNum());
}

void TouchGuideTargetInfo::Describe(Record<TouchGuideTargetInfo>& record) {
    record.Field("Type", &TouchGuideTargetInfo::Type);
    record.Field("Id", &TouchGuideTargetInfo::Id);
}

void TouchGuideInfo::Describe(Record<TouchGuideInfo>& record) {
    record.Field("Key", &TouchGuideInfo::Key).With(TV::Key(), TV::Required());
    record.Field("Target", &TouchGuideInfo::Target);
    record.Field("Template", &TouchGuideInfo::Template).With(TV::CataloguedTemplate(), TV::Required());
    record.Field("BackgroundTemplate", &TouchGuideInfo::BackgroundTemplate);
    record.Field("TargetOffset", &TouchGuideInfo::TargetOffset);
    record.Field("GuideSize", &TouchGuideInfo::GuideSize);
    record.Field("MessageTextKey", &TouchGuideInfo::MessageTextKey);
    record.Field("MessagePlacement", &TouchGuideInfo::MessagePlacement);
    record.Field("DelayMilliseconds", &TouchGuideInfo::DelayMilliseconds).With(TV::NonNegativeNum());
    record.Field("UseTargetActionInvoke", &TouchGuideInfo::UseTargetActionInvoke).With(TV::Required());
}

const RegisterTable<TouchGuideTable> registeredTouchGuideTable(23, "Trigger_TouchGuide");
const RegisterTable<DragGuideTable> registeredDragGuideTable(24, "Trigger_DragGuide");
const RegisterTable<MessageGuideTable> registeredMessageGuideTable(25, "Trigger_MessageGuide");

}
