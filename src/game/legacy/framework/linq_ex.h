#pragma once

#include <iterator>
#include <stdexcept>

namespace Legacy::LinqEx {

// The first or last element; the type's empty value when there is none.
template <class Sequence>
auto FirstOrDefault(const Sequence* source) {
    using Element = std::decay_t<decltype(*std::begin(*source))>;
    if (!source) throw std::invalid_argument("source is null");
    return std::begin(*source) == std::end(*source) ? Element{} : Element(*std::begin(*source));
}
template <class Sequence>
auto LastOrDefault(const Sequence* source) {
    using Element = std::decay_t<decltype(*std::begin(*source))>;
    if (!source) throw std::invalid_argument("source is null");
    return std::begin(*source) == std::end(*source) ? Element{} : Element(*std::prev(std::end(*source)));
}

}  // namespace Legacy::LinqEx
