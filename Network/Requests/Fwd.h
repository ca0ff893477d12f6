#pragma once

#include "Base/Scenes/Fwd.h"
#include "Model/Transactions/Fwd.h"

namespace google::protobuf {

class Message;

}

// How the game asks its server. Screens call the API classes, those use one of the three policies in SenderUtils.h, and
// the one Sender carries the requests.
namespace Nimb::Network {

using namespace Engine;
using namespace Base;
using namespace Model;
// Not that of the renderer.
using Model::CommandList;

using Message = google::protobuf::Message;

class GrpcChannelProvider;
class ISender;
class Metadata;
class MetadataProvider;
class Sender;
enum class ExchangeId;
struct Exchange;
struct ICorvishLogContextProvider;
struct IExchangeEventListener;
struct IRetryHandler;
struct IServerChannel;
struct ServerCall;

template <class TResponse>
class SendResult;
template <class TResponse, class TError>
class TrySendResponse;
template <class TResponse, class TError>
class TrySendResult;
template <class TResponse>
class TrySendIndirectResponse;
template <class TResponse>
class TrySendIndirectResult;

}
