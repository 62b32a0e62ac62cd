/*
 * Holds the current locale with its number marks as UTF-8 text and writes short dates through ICU.
 * The state is made at first use from the default locale, and Use replaces it as a whole. The
 * separators and the minus sign are handed out as references into it, so their text changes with
 * the next Use.
 */
#include <unicode/datefmt.h>
#include <unicode/dcfmtsym.h>
#include <unicode/locid.h>
#include <unicode/timezone.h>

#include <memory>

#include "base/format.h"

namespace base {

namespace {

struct Marks {
    icu::Locale locale;
    std::string decimal = ".";
    std::string group = ",";
    std::string minus = "-";
};

std::string Symbol(const icu::DecimalFormatSymbols& symbols,
                   icu::DecimalFormatSymbols::ENumberFormatSymbol kind) {
    std::string text;
    return symbols.getSymbol(kind).toUTF8String(text);
}

Marks MarksOf(const icu::Locale& locale) {
    Marks marks;
    marks.locale = locale;
    UErrorCode status = U_ZERO_ERROR;
    const icu::DecimalFormatSymbols symbols(locale, status);
    // Without symbols from ICU the locale is kept and the marks stay at point, comma and hyphen.
    if (U_FAILURE(status)) return marks;
    marks.decimal = Symbol(symbols, icu::DecimalFormatSymbols::kDecimalSeparatorSymbol);
    marks.group = Symbol(symbols, icu::DecimalFormatSymbols::kGroupingSeparatorSymbol);
    marks.minus = Symbol(symbols, icu::DecimalFormatSymbols::kMinusSignSymbol);
    return marks;
}

Marks& Current() {
    static Marks marks = MarksOf(icu::Locale::getDefault());
    return marks;
}

}  // namespace

void Culture::Use(const std::string& name) {
    // An empty name goes back to ICU's default locale.
    Current() = MarksOf(name.empty() ? icu::Locale::getDefault() : icu::Locale(name.c_str()));
}

std::string Culture::Language() {
    return Current().locale.getLanguage();
}
const std::string& Culture::DecimalSeparator() {
    return Current().decimal;
}
const std::string& Culture::GroupSeparator() {
    return Current().group;
}
const std::string& Culture::MinusSign() {
    return Current().minus;
}

std::string Culture::ShortText(const DateTime& time, DateForm form) {
    const auto style = icu::DateFormat::kShort;
    // ICU hands over ownership of the format, and it may be null; the ISO text then takes its
    // place.
    const std::unique_ptr<icu::DateFormat> format(
        form == DateForm::Date ? icu::DateFormat::createDateInstance(style, Current().locale)
                               : icu::DateFormat::createDateTimeInstance(style, style, Current().locale));
    if (!format) return time.ToIsoText();
    // The clock face is written as it stands, whatever zone it belongs to.
    format->setTimeZone(*icu::TimeZone::getGMT());
    icu::UnicodeString text;
    // ICU wants milliseconds since 1970. Counted from the clock face and shown in GMT, 14:30 comes
    // out as 14:30, with no zone shift on the way.
    format->format((time - DateTime(1970, 1, 1)).TotalMilliseconds(), text);
    std::string result;
    return text.toUTF8String(result);
}

}  // namespace base
