#pragma once

namespace google::protobuf {

template <class Element>
class RepeatedField;
template <class Element>
class RepeatedPtrField;

}

namespace Nimb::Model {

// A list of messages within another message.
template <class Message>
using ProtoList = google::protobuf::RepeatedPtrField<Message>;

}
