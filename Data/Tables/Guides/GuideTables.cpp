#include "Data/Tables/Guides/GuideTables.h"

namespace Nimb::Data {

void DragGuideInfo::Describe(Record<DragGuideInfo>& record) {
    record.Field<&DragGuideInfo::Key>().With(TV::Key(), TV::Required());
    record.Field<&DragGuideInfo::PointFrom>();
    record.Field<&DragGuideInfo::PointTo>();
    record.Field<&DragGuideInfo::PointerTemplate>().With(TV::CataloguedTemplate(), TV::Required());
    record.Field<&DragGuideInfo::DragPreviewTemplate>().With(TV::CataloguedTemplate());
    record.Field<&DragGuideInfo::DragTarget>();
    record.Field<&DragGuideInfo::CompleteTrigger>();
    record.Field<&DragGuideInfo::AbortTrigger>();
}

void MessageGuideInfo::Describe(Record<MessageGuideInfo>& record) {
    record.Field<&MessageGuideInfo::Key>().With(TV::Key(), TV::Required());
    record.Field<&MessageGuideInfo::MessageTextKey>();
    record.Field<&MessageGuideInfo::MessagePlacement>();
    record.Field<&MessageGuideInfo::AllowTouch>();
    record.Field<&MessageGuideInfo::DelayMilliseconds>().With(TV::NonNegativeNum());
}

void TouchGuideTargetInfo::Describe(Record<TouchGuideTargetInfo>& record) {
    record.Field<&TouchGuideTargetInfo::Type>();
    record.Field<&TouchGuideTargetInfo::Id>();
}

void TouchGuideInfo::Describe(Record<TouchGuideInfo>& record) {
    record.Field<&TouchGuideInfo::Key>().With(TV::Key(), TV::Required());
    record.Field<&TouchGuideInfo::Target>();
    record.Field<&TouchGuideInfo::Template>().With(TV::CataloguedTemplate(), TV::Required());
    record.Field<&TouchGuideInfo::BackgroundTemplate>();
    record.Field<&TouchGuideInfo::TargetOffset>();
    record.Field<&TouchGuideInfo::GuideSize>();
    record.Field<&TouchGuideInfo::MessageTextKey>();
    record.Field<&TouchGuideInfo::MessagePlacement>();
    record.Field<&TouchGuideInfo::DelayMilliseconds>().With(TV::NonNegativeNum());
    record.Field<&TouchGuideInfo::UseTargetActionInvoke>().With(TV::Required());
}

const RegisterTable<TouchGuideTable> registeredTouchGuideTable("Trigger_TouchGuide");
const RegisterTable<DragGuideTable> registeredDragGuideTable("Trigger_DragGuide");
const RegisterTable<MessageGuideTable> registeredMessageGuideTable("Trigger_MessageGuide");

}
