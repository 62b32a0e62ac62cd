#pragma once

#include "base/observable.h"

namespace base {

// Messages for the whole process, told apart by their type. Publish calls the receivers before it returns, in
// the order in which they subscribed.
template <class Message>
Subject<Message>& MessagesOf() {
    // Never destroyed: subscriptions may end at any moment of the process's end.
    static auto& messages = *new Subject<Message>();
    return messages;
}

template <class Message>
void Publish(const Message& message) {
    MessagesOf<Message>().Emit(message);
}

template <class Message>
Observable<Message> Receive() {
    return MessagesOf<Message>().AsObservable();
}

}  // namespace base
